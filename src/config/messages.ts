// The generic build has a twin in place of this file: src/generic/config/messages.ts.

import { html } from "lit-html";
import { CLIENT_OBJECT_CATEGORY, CLIENT_OBJECT_COURSE, OBJECT_QUIZ, OBJECT_VIDEO } from "./constants";
import { settings } from "./settings";

// Texts are shown as they stand; templates hold a link or a line break. The screen that shows a link binds it
// by its class.
const support = html`<button type="button" class="link make_call">support</button>`;
/**
 * Goes into the two messages about an e-mail address or a phone number that is already registered.
 * Screens find the button by the class already_exist_user, so a new name here needs the same
 * change there.
 */
const login = html`<button type="button" class="link already_exist_user">login</button>`;

// Everywhere.
export const INTERNET_ERROR = "Internet is required.";
/**
 * A plain string, unlike RESOURCE_ERROR below, so it can also go where only text is taken, such as
 * an attribute or a mail.
 */
export const ERROR_MESSAGE = "Something went wrong, please try again later";
export const SITE_SILENT = "The site isn't answering.";
export const INCOMPLETE_SITE_ACCOUNT =
  "The account that you signed in with lacks an e-mail address, a mobile number or a user name. Please complete it, or sign in with another account.";
/**
 * A template because of the line break: in a plain string lit-html would show the tag as letters.
 * The twin of this file is compared by type, so turning a text into a template, or back, concerns
 * both files.
 */
export const RESOURCE_ERROR = html`There is some problem while performing this operation. <br />Please check your internet connection or contact dorvik support for further assistance.`;
/**
 * The same template object under a second name, so new wording above shows in both places. To let
 * the two differ, this one needs a template of its own.
 */
export const OPERATION_ERROR = RESOURCE_ERROR;
export const NETWORK_ERROR =
  "There seems to be an issue with your Mobile Data Settings. Kindly change your APN Network and try again.";
export const BOOTSTRAP_OFFLINE =
  "Internet connectivity is required to continue. Please check your internet connection";
export const PICTURE_LOST = "The app had to start anew. Please attach the picture again.";
export const USER_LOGOUT_ERROR = "Please Signin to continue";
export const DORVIK_LIVE_USER_ERROR_MESSAGE = "You do not have access";

// Fields of forms.
export const ENTER_ALL_FIELDS = "Please enter all the details";
export const ENTER_USERNAME = "Please enter username.";
export const VALID_USERNAME = "Please provide a valid username.";
export const NAME_MESSAGE = "Please enter your name";
export const FIRST_NAME = "Please enter First Name";
export const FULL_NAME = "Please enter full name.";
/**
 * A blank field and a wrongly filled one have separate texts: this one and VALID_EMAIL. The mobile
 * number, the phone number and the pin code below are paired in the same way.
 */
export const EMAIL_EMPTY = "Email field cannot be blank";
export const VALID_EMAIL = "Email entered is invalid. Please enter a valid Email ID.";
export const PSID_EMPTY = "PSID field cannot be blank";
export const PASSWORD_EMPTY = "Password field cannot be blank";
export const MOB_NUM_EMPTY = "Please enter a mobile number.";
export const VALID_MOB_NUM = "Phone number entered is invalid. Please enter a valid phone number.";
export const PHONE_NUM_EMPTY = "Please enter phone number.";
export const VALID_PHONE_NUM = "Please provide a valid phone number.";
/**
 * Of the two texts on the date, only this one tells its form: day, month and a year of four
 * digits, as in 05-11-2004. It has to agree with what the form accepts.
 */
export const NEW_DATE_OF_BIRTH = "Please enter date of birth (DD-MM-YYYY)";
export const DATE_OF_BIRTH_FORMAT = "Please enter valid date";
export const ADDRESS_ERROR = "Please enter address";
export const PINCODE_EMPTY_ERROR = "Please enter pin code";
export const VALID_PINCODE = "Please enter valid pin code";
export const CITY_EMPTY_ERROR = "Please enter city,state,country";
export const SELECT_COUNTRY_MESSAGE = "Please select country";
export const SELECT_STATE_MESSAGE = "Please select state";
export const TERMS_UNCHECKED = "Please Accept Our Terms & Conditions.";

// Signing in.
export const SSO_ERROR = "You need Internet to Sign-in";
export const LOGIN_FAILURE = "Your user ID and password do not match";
export const YELV_USER_LOGIN_FAILURE =
  "Your user ID and password does not match. Kindly contact our support team.";
export const USER_LOGIN_FAILURE =
  "There is some problem while logging in. Please check your internet connection and try later.";
export const USER_NOT_REGISTERED = "It seems you have not registered yet. Please register";
export const USER_BLOCKED =
  "Your account has been blocked. To reactivate, contact your branch/customer support.";
/**
 * Names the support team in plain words, without the button, so a screen that shows this has no
 * link to bind.
 */
export const USER_HAS_BLOCKED_MESSAGE =
  "We are sorry but your account is blocked. Please contact Dorvik support team for more details.";
export const LOGOUT_FAILURE = "There is some problem while logging out. Please try later.";
export const FORGOT_PASSWORD_MESSAGE =
  "Further instructions have been sent to your E-mail ID and registered mobile number";
/**
 * The button is a template inside a template, which lit-html renders in its place. Being of type
 * "button" it has no action of its own: until the screen binds make_call, pressing it does
 * nothing.
 */
export const NO_USER_PRODUCTS = html`There might be some issue with the course you have subscribed for. Please contact Dorvik ${support} team for further assistance.`;
export const NO_USER_GROUPS = html`There might be some issue with the class and stream you selected. Please contact Dorvik ${support} team for further assistance`;
export const INSTALLATION_ERROR = html`Contact dorvik ${support} team with your user details for further assistance`;
/**
 * Each detail brings its own leading space and words, and an empty one leaves nothing behind. With
 * the amount "500" and the ID "T1" it begins "Your payment of ₹ 500 (Txn ID: T1) was successful";
 * with both empty, "Your payment was successful". lit-html puts the values in as text, not as
 * markup.
 */
export const paidWithoutCourse = ({ amount, txnid }: { amount: string; txnid: string }) =>
  html`Your payment${amount && ` of ₹ ${amount}`}${txnid && ` (Txn ID: ${txnid})`} was successful, but your course has not been activated yet. Please contact Dorvik ${support} team for further assistance.`;
/**
 * A function, so that the number is read from the settings when the message is shown, not when
 * this module loads. The button shows the number itself but has the class of the support link, so
 * the same binding serves both.
 */
export const SIGN_IN_AS_DORVIK_STUDENT_ERROR_MESSAGE = () =>
  html`If you are having trouble signing in, please call our support team at <button type="button" class="link make_call">${settings.DORVIK_CONTACT_NO}</button>`;

// Registration and account.
export const USER_ALREADY_REGISTERED = html`Email ID entered already exists, please ${login} or register with another Email ID.`;
/**
 * For the same case as USER_ALREADY_REGISTERED, but a plain string without the login link.
 */
export const USER_ALREADY_EXIST = "Specified Email ID already exists. Please enter some other Email ID";
/**
 * The counterpart of USER_ALREADY_REGISTERED for the phone number, with the same login button to
 * bind. MOBILE_NO_ALREADY_EXIST further down is the plain string for this case.
 */
export const MOBILE_NO_ALREADY_EXIST_ERROR_MESSAGE = html`Phone number entered already exists, please ${login} or register with another number.`;
export const USER_EXIST_CHECK_ERROR = html`There is some problem while registering the user. Please try again later. Contact Dorvik ${support} team  with your user details for further assistance.`;
export const USER_CREATION_FAILURE = "There is some problem in creating user.Please try later.";
export const GET_USER_INFO_FAILURE = "Error while getting user info";
export const GET_USER_GROUPS_FAILURE = "Error while getting user groups";
export const CHANGE_CLASS_SUBSCRIPTION_ERROR =
  "You are not allowed to perform this operation. Please contact Dorvik support for further assistance";
export const CLASSROOM_USER_EXPIRY_MSG = "Your Free access will expire soon";

// One-time passwords and mobile numbers.
/** The last digits of the number follow. */
export const OTP_SENT_MESSAGE = "OTP has been sent to your mobile number. xxxxxx-";
/**
 * About the characters typed, not about the code: a wrong code made of digits gets
 * OTP_DOES_NOT_MATCH_MESSAGE, and one that came too late OTP_EXPIRED_MESSAGE.
 */
export const INVALID_OTP_MESSAGE = "Please enter only numbers";
/**
 * Quotes the label "Resend OTP", so it has to change together with that button.
 */
export const OTP_DOES_NOT_MATCH_MESSAGE =
  "The OTP you have entered is not correct, please re enter or click on Resend OTP.";
export const OTP_EXPIRED_MESSAGE = "otp has been expired";
export const EMAIL_ID_DOES_NOT_EXIST_MESSAGE =
  "Login details that you have entered does not exist, please enter correct details or Signup.";
export const USER_HAS_MORE_THEN_ONE_EMAIL_ID_MESSAGE =
  "It seems the Email ID linked with your account is not correct or linked with some other account. Please contact Dorvik Support team for more details.";
export const MOBILE_NO_ASSOCIATED_WITH_MULTIPLE_ACC_MESSAGE =
  "It seems the mobile number linked with your account is linked with some other account as well, please contact Dorvik support team for more details.";
export const MOBILE_NO_ALREADY_EXIST = "This mobile number already exists, please try with another number";
export const MOBILE_NO_NOT_VERIFIED_MESSAGE = "Your mobile no is not verified";
export const INVALID_MOBILE_NUMBER_MESSAGE =
  "Your registered mobile number is invalid Please update your mobile number.";

// Subjects of the error reports that go out by mail.
export const LOGIN_ERROR_NO_PRODUCTS = "Login Error : Registered user has no products";
/**
 * Subjects are plain strings, as a mail can't take a template. The words before the colon tell
 * whether signing in or registering failed, and those after it the step.
 */
export const LOGIN_ERROR_NO_GROUPS = "Login Error : Registered user has no groups";
export const LOGIN_ERROR_DOWNLOAD = "Login Error : Downloading database failed";
export const LOGIN_ERROR_INSTALLATION = "Login Error : Error in Processing the data";
export const REGISTRATION_ERROR_NO_PRODUCTS = "Registration Error  : Registered user has no products";
export const REGISTRATION_ERROR_DOWNLOAD = "Registration Error : Downloading database failed";
export const REGISTRATION_ERROR_INSTALLATION = "Registration Error : Error in Processing the data";
export const REGISTRATION_ERROR_DOESUSEREXIST = "Registration  Error : Error while registering the user";

// Content and downloads.
export const FILE_NOT_AVAILABLE = "File has not been downloaded";
/**
 * The same string under a second name, so comparing texts can't tell the two cases apart.
 */
export const NO_INTERNET_AND_FILE_NOT_AVAILABLE = FILE_NOT_AVAILABLE;
/**
 * Starts with the words of FILE_NOT_AVAILABLE but is written out, so a change there doesn't reach
 * it. It points to a button below, and fits only where a download button follows; so does
 * NEW_VERSION_DOWNLOAD.
 */
export const FILE_NOT_AVAILABLE_AND_DOWNLOAD =
  "File has not been downloaded. Click on the button below to start downloading.";
/**
 * OBJECT_VIDEO is "content", so this reads "This content is not available for download."
 */
export const FILE_NOT_AVALABLE_FOR_DOWNLOAD = `This ${OBJECT_VIDEO} is not available for download.`;
export const NEW_VERSION_DOWNLOAD =
  "A new version of the file is available. Click on the button below to start downloading.";
export const FILE_DOWNLOAD_IN_PROGRESS = "File download is in progress.";
export const Download_InProgress = "File added for downloading";
/**
 * Reads "quiz added for downloading". OBJECT_QUIZ is a type of record as well as a word here, so
 * other wording belongs in this text and not in the constant.
 */
export const Quiz_Download_InProgress = `${OBJECT_QUIZ} added for downloading`;
export const VIDEO_DOWNLOAD_INPROGRESS = "Video added for downloading";
export const AUDIO_DOWNLOAD_INPROGRESS = "Audio added for downloading";
export const IMPROPER_SDCARD_STATUS = "Please insert valid SdCard";
/**
 * Complete by itself, and also the beginning of USER_SUBSCRIPTION_ERROR, so its closing full stop
 * has to stay.
 */
export const USER_SUBSCRIPTION_ERROR_MESSAGE = "You have not bought this part of the course.";
/**
 * Adds the support number, read from the settings at each call. Callers have to call it to get a
 * string; where no number is wanted, USER_SUBSCRIPTION_ERROR_MESSAGE does.
 */
export const USER_SUBSCRIPTION_ERROR = () =>
  `${USER_SUBSCRIPTION_ERROR_MESSAGE} Please call ${settings.DORVIK_SUPPORT_NO} for further assistance`;
/**
 * For downloads only. It is worded on its own, so a change to USER_SUBSCRIPTION_ERROR_MESSAGE
 * doesn't reach it.
 */
export const USER_SUBSCRIPTION_DOWNLOAD_ERROR = () =>
  `You can download this once you have bought this part of the course. Please call ${settings.DORVIK_SUPPORT_NO} for further assistance`;
/**
 * The figures are part of the text and aren't counted from the content, so they have to be changed
 * by hand.
 */
export const UNSUBSCRIBEDRESOURCE_BUYNOW_MESSAGE =
  "Watch all videos. Get access to 4000+ Video Lectures, 278 e-books, 1300+ Practice Test and Exams.";
export const YOU_HAVE_NO_BOOKMARKS = "You have no Bookmarks";

// Sharing. "@topic@" stands for the topic's title.
export const DEFAULT_VIDEO_SHARE_MSG =
  "Hey! I found an awesome video on @topic@ on Dorvik Mavrin app. Watch it now for FREE to boost your NEET/JEE/Class 8-10 exams preparation. You can also explore other features on the app like quick doubt resolution, online tests and e-Books.";
export const SHARE_APP_MAIL_SUBJECT_MESSAGE = "Dorvik Mavrin - Learning App for NEET, JEE & Board Exams";
/**
 * The download address is read from the settings at the call and ends the text, with no full stop
 * after it that a mail program could take for a part of the link.
 */
export const SHARE_APP_MAIL_BODY_MESSAGE = () =>
  ` Now carry your NEET, JEE preparation material in your pocket with Dorvik Mavrin app. Download the app now to learn by watching recorded video lectures. Download the Free mavrin app Now! ${settings.APP_DOWNLOAD_URL}`;

// Links that open the app and lack a part.
export const CATEGORY_OR_CHAPTER_INFO_ERROR = `${CLIENT_OBJECT_CATEGORY} or ${CLIENT_OBJECT_COURSE} information is not available.`;
/**
 * With the student's word for the level it reads "group or subject information is not available."
 */
export const GROUP_OR_CATEGORY_INFO_ERROR = `group or ${CLIENT_OBJECT_CATEGORY} information is not available.`;
export const PRODUCT_OR_SUBSCRIPTION_TYPE_ERROR = "product or subscription information is not available.";

// Starting a quiz.
export const NO_QUESTIONS = `There are no questions under this ${OBJECT_QUIZ}.`;
export const NO_QOTD_ERROR = "There is no Quiz for the day. Come Back later";
export const QUIZ_ERROR_MESSAGE = `There is some problem while starting the ${OBJECT_QUIZ}.`;
/**
 * Tells of the same failure as QUIZ_ERROR_MESSAGE, but adds a line about support. That makes it a
 * template, so the two can't be swapped where a string is needed.
 */
export const START_QUIZ_ERROR_MESSAGE = html`There is some problem while starting the quiz. <br />Please contact Dorvik support for further assistance.`;
/**
 * For a quiz that can't begin without a connection; FORCE_ONLINE_QUIZ_MESSAGE differs only in
 * speaking of taking the quiz.
 */
export const FORCE_ONLINE_START_MESSAGE = `Internet is required to start this ${OBJECT_QUIZ}. Please check your internet connection and try again.`;
export const FORCE_ONLINE_QUIZ_MESSAGE = `Internet is required to take this ${OBJECT_QUIZ}. Please check your internet connection and try again.`;
export const DEVICE_DATE_TIME_ERROR = "Your device date and time is incorrect, please check and try again";
/**
 * For a time after the test's period; QUIZ_OPEN_DATE_ERROR_MESSAGE is for a time before it.
 */
export const QUIZ_END_DATE_ERROR_MESSAGE = "The test has been ended. You cannot attempt the test now.";
export const QUIZ_OPEN_DATE_ERROR_MESSAGE = "The test has not started yet. You cannot attempt the test now.";
export const QUIZ_ATTEMPTS_EXCEEDED = `You have crossed the number of attempts, you are not allowed to take the ${OBJECT_QUIZ} now.`;
export const QUIZ_ALREADY_STARTED_MSG =
  "Dear Student, It seems you have attempted this test from some other device and not submitted it successfully. Please login the same device to resume your progress.";
/** The time of the submission follows. */
export const ALLOW_RESUME_REMAINING_TIME = "The test is already in progress. It will get auto submitted at ";

// Answering and submitting.
export const SKIP_ERROR = "Please answer to continue";
/**
 * About the whole quiz at its submission, whereas SKIP_ERROR is about the one question on the
 * screen.
 */
export const QUIZ_SKIP_ERROR = `All questions need to be answered to submit the ${OBJECT_QUIZ}.`;
export const SHORT_ANSWER_TYPE_RADIO_ERROR_MESSAGE = "Please select answer from both the rows.";
/** The number and " characters." follow. */
export const MIN_CHARACTERS = "Answer should contain minimum ";
/**
 * Ends in a space because the sentence goes on: with 50 it becomes "Answer can contain maximum of
 * 50 characters."
 */
export const MAX_CHARACTERS = "Answer can contain maximum of ";
/**
 * Both numbers concern one section, not the whole quiz. With a limit of 5 among 10 questions it
 * says "a maximum of 5 out of 10 questions in this section". The words "Clear Response" quote a
 * button and have to match its label.
 */
export const SECTION_LIMIT_REACHED = (limit: number, all: number) =>
  `You have already attempted a maximum of ${limit} out of ${all} questions in this section. If you would like to attempt this question instead, please reset(Clear Response) another question in this section first.`;
/** Follows a number. */
export const TIME_REMAINS_MESSAGE = " mins remaining";
export const RUN_OUT_OF_TIME_MESSAGE = `This ${OBJECT_QUIZ} is not available anymore. You have run out of time.`;
/**
 * The minute is written into the text, so it has to follow the difference that the comparison of
 * the clocks allows.
 */
export const QUIZ_TIMER_MISSMATCH =
  "We noticed a time difference of more than a minute. Please start the quiz again to continue.";
/**
 * Tells that the time is up and also that nothing was sent, so it mustn't stand in for
 * RUN_OUT_OF_TIME_MESSAGE, which says nothing about a submission.
 */
export const QUIZ_NO_INTERNET_TIME_UP =
  "Time Up! Test was not submitted. Please check your internet connection and try again.";
export const QUIZ_THANKYOU_MESSAGE = `Thanks for taking the ${OBJECT_QUIZ}!`;
export const GAME_ALREADY_STARTED_MSG = "Game has already started! Come back for the next game.";
/**
 * A template for the sake of its line break, so a dialog that shows it has to render it with
 * lit-html and can't take it as a string.
 */
export const QUIT_GAME_MSG = html`Are you sure you want to quit the game?<br />Note: Your result will not be considered because the game is still in progress.`;

// Store.
export const NO_PRODUCTS_MESSAGE =
  "There are no courses available at this time. Please contact Dorvik support for further assistance";
export const CANNOT_ADD_PRODUCT_TO_CART = "Cannot add the product to cart since the price is ₹ 0/-";
export const SELECT_CHAPTER_ERROR_MESSAGE = "Please Select Chapter(s)";
export const SELECT_MODULE_ERROR_MESSAGE = "Please Select Module(s)";
export const SELECT_TESTS_ERROR_MESSAGE = "Please Select Test(s)";
export const COUPON_CODE_EMPTY_MESSAGE = "Please Enter Coupon Code";
export const REQUEST_CALLBACK_MESSAGE = "Please click on the Call icon to speak to our support team.";

// Forum.
export const POST_ACCESS_ERROR =
  "You don't have access to Ask An Expert. To get regular access, please buy an Dorvik Mavrin product.";
/**
 * Names no number, so it stays true when the daily limit changes, and it covers questions and
 * comments alike.
 */
export const POST_QUESTION_OR_COMMENT_ERROR_MESSAGE =
  "You have reached today's limit of posting a question or comment.";
export const SELECT_SOURCE_ERROR_MESSAGE = "Please select source of question";
export const ENTER_OTHER_STANDARD_BOOKS_ERROR = "Comment field cannot be left empty";
