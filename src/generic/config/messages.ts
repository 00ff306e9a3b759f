import { html } from "lit-html";
import { OBJECT_CHAPTER, OBJECT_COURSE, OBJECT_QUIZ, OBJECT_VIDEO } from "./constants";
import { settings } from "./settings";

// The texts that both configurations word alike stand in the app's table alone.
export * from "../../config/messages";

export const contact = (name = settings.PROJECT_TITLE) => `contact ${name} support for further assistance.`;

// Everywhere.
export const ERROR_MESSAGE: string =
  "Something went wrong. Please check your internet connection and try again.";
export const RESOURCE_ERROR = `There is some problem while performing this operation. \n        Please check your internet connection or ${contact()}`;
export const OPERATION_ERROR = RESOURCE_ERROR;
export const NO_RESOURCE_ERROR = "The Object you are looking for is not present";

// Fields of forms.
export const ENTER_ALL_FIELDS = "Please enter all the fields";
/** Follows the name of a field. */
export const SIGNIN_PLACEHOLDER_EMPTY = " field cannot be left empty";
export const EMAIL_EMPTY = "Email field cannot be left empty";
export const VALID_EMAIL = "Invalid Email Address";
export const MOB_NUM_EMPTY = "Mobile Number field cannot be left empty.";
export const VALID_MOB_NUM = "Please provide a valid mobile number.";
export const PASSWORD_EMPTY = "Password field cannot be left empty";
export const PASSWORD_LENGTH_ERROR = "password should be of minimum 6 characters";

// Signing in, and the account.
export const LOGIN_FAILURE = "The email and password do not match";
export const USER_LOGIN_FAILURE = "There is some problem while logging in. Please try later.";
export const USER_NOT_REGISTERED: string = "User is not registered";
export const USER_HAS_BLOCKED_MESSAGE = `We are sorry, your account is blocked. Please ${contact()}`;
export const USER_BLOCKED = USER_HAS_BLOCKED_MESSAGE;
export const USER_ALREADY_REGISTERED: string =
  "The following user already exists. Please signin to continue.";
export const MOBILE_NO_ALREADY_EXIST_ERROR_MESSAGE =
  "This number already exist, please register with another number or login.";
export const USER_EXIST_CHECK_ERROR =
  "There is some problem while registering the user. Please try again later.";
export const NO_USER_PRODUCTS = "The user has not brought any products";
export const FORGOT_PASSWORD_MESSAGE =
  "An email has been sent with the new password to your registered email id. Please Signin to continue";
export const FORGOT_PASSWORD_ERROR = "There is some problem while changing password. Please try again later";
export const INSTALLATION_ERROR = `Installation cannot be completed. Contact ${settings.CLIENT_NAME} support with your user details for further assistance`;

// Content and downloads.
export const FIRST_CONTENT_MSG = `This is the first content of the ${OBJECT_CHAPTER}`;
export const Quiz_Download_InProgress = `${OBJECT_QUIZ} added for downloading.`;
/** Takes the label of the card, if any table names one. */
export const MISSING_CARD = (card: string | false) =>
  card ? `Please insert SD card ${card} to view this.` : "Please insert SD card and try again";
export const USER_SUBSCRIPTION_ERROR = () =>
  `You are not subscribed to any ${OBJECT_COURSE}s, please ${contact()}`;
export const UNSUBSCRIBED_RESOURCE_MESSAGE = `You are not subscribed to this ${OBJECT_COURSE}, please ${contact()}`;
export const SEQUENTIAL_LEARNING_ERROR = html`It is not yet time for you to view this section. <br />OR<br />You have earlier steps to be completed in sequence before you can view this. <br />Please standby until it is time to view this section if all earlier steps in sequence have been completed by you.`;
export const RECOMMENDED_COURSE_ERROR =
  "Prerequisite  courses are not completed. Please complete the prerequisites courses to get this enabled.";

// Quizzes and test collections.
export const OTHER_LANGUAGE = `This ${OBJECT_VIDEO} is in another language than the one that you have chosen.`;
export const QUIZ_END_DATE_ERROR_MESSAGE = `This ${OBJECT_QUIZ} cannot be attempted. Please contact site administrator`;
export const QUIZ_OPEN_DATE_ERROR_MESSAGE = QUIZ_END_DATE_ERROR_MESSAGE;
export const PROBLEM_STARTING_QUIZ_MSG = `There is some problem while starting the ${OBJECT_QUIZ}. Please ${contact()}`;
export const START_QUIZ_ERROR_MESSAGE = PROBLEM_STARTING_QUIZ_MSG;
export const QUIZ_NO_INTERNET_NOT_SUBMITTED = `The ${OBJECT_QUIZ} was not submitted. Please check your internet connection and try again.`;
export const QUIZ_NO_INTERNET_TIME_UP = `Time Up! ${QUIZ_NO_INTERNET_NOT_SUBMITTED}`;
export const TEST_COLLECTION_ATTEMPTS_EXCEEDED = `You have crossed the number of attempts, you are not allowed to take the ${OBJECT_QUIZ} now.`;
export const TEST_COLLECTION_ATTEMPTS_CROSSED = TEST_COLLECTION_ATTEMPTS_EXCEEDED;
export const TEST_COLLECTION_CERTIFIED = `You have successfully completed this ${OBJECT_QUIZ}, you can not attempt it again`;
export const TEST_COLLECTION_ERROR = `There is some problem while starting the ${OBJECT_QUIZ}, Please try again later`;
export const TEST_COLLECTION_EMPTY = `There are no ${OBJECT_QUIZ}s added, Please try again later`;

// Empty lists.
export const NO_TESTS_AVAILABLE = "No tests available!";
export const NO_ACTIVITIES_MESSAGE = "No activities available";
export const YOU_HAVE_NO_BADGES_EARNED = "You have no Badges earned";

// Forum and blogs.
export const QUESTION_POSTED = "Your question has been posted.";
export const LIMIT_OF_QUESTIONS = "Only two questions can be asked per day.";
export const POST_ACCESS_ERROR = `You don't have access to Ask a Guide. To get regular access, please ${contact()}`;
