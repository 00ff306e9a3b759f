import { CLIENT_OBJECT_CATEGORY, CLIENT_OBJECT_CHAPTER, CLIENT_OBJECT_COURSE } from "./constants";
import { contact } from "./messages";
import { settings } from "./settings";

// Texts for a build's own screens. None of ours shows them.

export const NO_SIM_CARD_AVAILABLE_ERROR = "No sim card present in the phone";
export const ENTER_ADDRESS = "Please enter address.";
export const ENTER_MOBILE_NO = "Please enter mobileno.";
export const ENTER_VALID_MOBILE_NO = "Please provide a valid mobileno.";
export const UNAUTHORIZED_USER = `Unauthorized user, please ${contact()}`;
export const EDIT_USER_FAILURE = "There is some problem in editing the user.Please try later.";
export const UPGRADE_USER_GROUPS_FAILURE = `There is some problem while upgrading the user. \n        Please try again later or ${contact()}`;
export const CLIENT_OBJECT_CATEGORY_MESSAGE = `There is no content available in the ${CLIENT_OBJECT_CATEGORY}`;
export const CLIENT_OBJECT_COURSE_MESSAGE = `There is no content available in the ${CLIENT_OBJECT_COURSE}`;
export const CLIENT_OBJECT_CHAPTER_MESSAGE = `There is no content available in the ${CLIENT_OBJECT_CHAPTER}`;
export const CLIENT_OBJECT_RESOURCE_MESSAGE = "";
export const RESOURCEPATH_ONLINE = "online";
export const RESOURCEPATH_OFFLINE = "offline";
export const RESOURCEPATH_FILE_DOES_NOT_EXIST_ERROR = "File does not exist on the sd card";
export const REOURCEPATH_NO_CONNECTIVITY_ERROR = "No connectivity. File download is in progress";
export const ADD_TO_DOWNLOAD_MESSAGE = "added for downloading";
export const NO_QUIZ_GAME_CONF = "No quiz game has been configured.";
export const QUIZ_GAME_NO_STARTTIME_MSG = `The configured quiz game does not have a start time. \n Please ${contact(settings.CLIENT_NAME)}`;
export const IMAGE_UPLOAD_FAILED = "There is no network or some issue in upload.Please try later.";
export const IMAGE_ROTATE_FAILED = "There is no network or some issue in rotate.Please try later.";
