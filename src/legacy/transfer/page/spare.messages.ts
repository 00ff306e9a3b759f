/*
 * Adds this build's messages to the generic ones; a text declared here wins over one of the same
 * name from an "export *". The category and course messages take their noun from the constants, so
 * both change together.
 */
import { USER_SUBSCRIPTION_ERROR_MESSAGE } from "../../../generic/config/messages";
import { settings } from "../../../generic/config/settings";
import { CLIENT_OBJECT_CATEGORY, CLIENT_OBJECT_COURSE } from "./spare.constants";

// The texts of a build that holds the transfer alone: here stands what the generic one words otherwise.
export * from "../../../generic/config/messages";
export * from "../../../generic/config/spare.messages";

const CONTACT = "contact Barnovel support for further assistance.";

export const CLIENT_OBJECT_CATEGORY_MESSAGE = `There is no content available in the ${CLIENT_OBJECT_CATEGORY}`;
export const CLIENT_OBJECT_COURSE_MESSAGE = `There is no content available in the ${CLIENT_OBJECT_COURSE}`;
export const PASSWORD_EMPTY = "password field cannot be left empty";
/**
 * A function, so that the support number is read from the settings at each call and not once at
 * import.
 */
export const USER_SUBSCRIPTION_ERROR = () =>
  `${USER_SUBSCRIPTION_ERROR_MESSAGE} Please call ${settings.DORVIK_SUPPORT_NO} for further assistance`;
/**
 * The line break and the spaces after it belong to the text.
 */
export const RESOURCE_ERROR = `There is some problem while performing this operation. \n        Please check your internet connection or ${CONTACT}`;
export const UPGRADE_USER_GROUPS_FAILURE = `There is some problem while upgrading the user. \n        Please try again later or ${CONTACT}`;
export const ERROR_MESSAGE = "Something Went wrong. Please check your internet connection and try again.";
