import type { Resource } from "../services/catalogue/records";
import type { Stream } from "./classes";

/** What screens leave for each other; "" clears a value. Ids are the portal's. */
export interface Variables {
  // Where the student is. Setting the group also keeps it as a preference.
  activegroupid: string;
  activecatid: string;
  /** The subject's taxonomy id; "combo" in the store. */
  activetid: string;
  activecourseid: string;
  activechapterid: string;
  activeresourceid: string;
  activesearchtext: string;
  /** True while the student is in the audio lessons. */
  audioPrep: boolean;
  /** A group, or the two groups of a premium course joined by a comma. */
  chosenClass: string;
  /** The groups that the class chooser lists. */
  APP_USER_GROUPS: string[];
  activeProductType: "" | "test-series";
  activebatches: { batches: GroupRecord[] };
  contentGroups: GroupRecord[];

  // Keys of screens to return to.
  previousView: string;
  preview: string;
  /** "Planner" while a test or its report was opened from there. */
  preView: string;
  prevView: string;
  activeParentView: string;
  buynowpreviousview: string;

  // Notifications, links and the way back from what they opened.
  notificationType: "" | "action";
  notificationUrlType: string;
  notificationView: Flag;
  shareddata: string;
  videoShareParams: VideoShareParams | "";
  devicelocation: string;

  // The subjects screen and the class chooser.
  classroomgroup: Flag;
  showtestcollectionforclassroomgroup: boolean;
  /** The class chooser goes on to the forum, or to the test collections. */
  renderForum: Flag;
  renderTestCollection: Flag;
  preferred_test_seen: Flag;

  // Registration, until its last step sends them.
  /** JSON text. */
  userJson: string;
  userclass: string;
  userstream: string;
  usergroups: string;
  selectedClassStream: Stream;
  survey_answer: string[];
  /** "0" for videos first, "1" for tests first. */
  user_preference: "0" | "1";
  register_otp_verification: Flag;
  verify_mob_for_login_user: Flag;
  verifyorupdate: "verify" | "update";
  dorvikstudent: Flag;
  dorvikstudentlogin: Flag;
  /** JSON text. */
  userdatainfo: string;

  // The chapter screen: what to open, and from where the student comes back.
  taketest: Flag;
  AskAnExpert: Flag;
  ebookViewed: Flag;
  support_docs_list: Flag;
  tab_view: "" | "quiz";
  /** "true" while a whole chapter is queued, without a notice for each file. */
  courseleveldownload: Flag;
  catid_addedfor_download: string;

  // The resource on display.
  resourcemode: "online" | "offline" | "error";
  /** Renditions and their addresses. */
  activeresourcepath: Record<string, string>;
  /** 1 for the portal's stream, 0 for a file on the device. */
  resourcevvhmode: 0 | 1;
  audioprep_next: boolean;
  showpopup_for_unsubscribed_video: Flag;
  /** The quiz of the open break. */
  breakquizid: string;

  // A quiz and its result.
  activeQuizLanguage: string;
  quizreport: unknown;
  ReportParams: unknown;
  dashboardParams: unknown;
  ScoreCardReport: unknown;
  QuestionListReport: unknown;
  currentQuizAttempt: unknown;
  /** The portal's id of the attempt that is resumed, by quiz. */
  [attempt: `inprogress_result_id_${string}`]: string;
  resultType: "" | "practice";
  solutionview: Flag;
  user_sorted: boolean | "";
  ts_max_score: number;
  current_max_score: number;
  alertSubmitMsg: string;
  quizSubmitErrorMessage: string;
  onAccessDenied: Flag;
  /** "true" once the app has come back to the front. */
  onAppResume: Flag;
  contextView: "" | "course" | "TestSeries";
  content_type: string;
  quizoftheday: Flag;
  listallquizzes: Flag;
  myactivity: Flag;
  certified: Flag;

  // Test series.
  test_collectionid: string;
  todays_test_id: string;
  testCollectiondata: unknown;
  testCollection_quizcount: TestCounts | "";
  quizType: "" | "active" | "upcoming" | "attempted" | "missed";
  previousViewParams: CollectionParams;
  checkRollNoStatus: boolean;

  // The planner, to which the screens of its flows come back.
  testCollectionData: unknown;
  quiz_title: string;
  quiz_start_planner: Flag;
  quizPlannerView: Flag;
  planner_view_report: Flag;
  planner_view_report_load: Flag;
  planner_question_paper: Flag;
  planner_buy_now: Flag;

  // Store.
  coursetype: "full_time_course" | "crash_course" | "test_series" | "subject_modules" | "chapter";
  coursetitle: string;
  coursescontents: unknown;
  testseriescontents: unknown;
  currentproduct: unknown;
  activesubtype: "" | "TABLET" | "CHIP" | "ONLINE";
  tabletinfo: unknown;
  pcinfo: unknown;
  onlineinfo: unknown;
  /** The product that a list opens at once. */
  curr_pid: string;
  sub_type: string;
  test_collection: Flag;
  test_collection_detail: Flag;
  cartcontents: unknown;
  subtotal: string;
  prodcost: string;
  /** JSON text. */
  usershippinginfo: string;
  /** The product of the next sales lead. */
  active_pid: string;
  active_subc_type: string;
  active_course_type: string;
  active_prod_sku: string;

  // Forum.
  currentpagenum: number | "";
  scrollpostiontop: Flag;
  filterchapters: string[] | "";
  globalforum: Flag;

  // Bookmarks.
  bookmark_view: "" | "bookmark";
  bookmark_sdcard_error: Flag;
  active_bookmark_groupid: string;
  bookmark_tid: string;
  bookmark_course_id: string;
  sort_timings: "" | "asc" | "desc";
}

export type Flag = "" | "true" | "false";

export interface GroupRecord {
  nid: string;
  title: string;
  type?: string;
  status?: string;
  parent?: string;
}

export interface ResourceParams {
  /** The subject. */
  catid: string;
  groupid: string;
  /** The chapter. */
  courseid: string;
  /** The topic. */
  chapterid: string;
  resourceid: string;
  /** The topic's title, from the card of the chapter screen. */
  chapterTitle?: string;
  type?: string;
  mode?: "notes" | "bookmark";
  /** Where a note or a bookmark is, in seconds or as a text such as "10:05m". */
  duration?: string | number;
  /** For a resource that the store lacks. */
  resourceData?: Resource;
  /** True for a lecture among the supporting documents. */
  supportdoc?: boolean;
  /** True for a lecture that explains an answer, over the screen that asks for it; it begins at that second. */
  solution_embed?: boolean;
  solutionDuration?: number;
}

/** A shared link: its ids, and what the screen that shows it adds. */
export interface VideoShareParams {
  groupid: string;
  subjectid: string;
  chapterid: string;
  topicid: string;
  resourceid: string;
  buyNowUrl?: string;
  showVideoShare?: boolean;
}

/** A test collection, as the screens of its tests hand it on. */
export interface CollectionParams {
  nid: string;
  title: string;
  subscription: string;
  syllabus: string;
  available_offline: string;
  /** The screen that started today's test. */
  preview?: string;
}

export interface TestCounts {
  active: number;
  upcoming: number;
  attempted: number;
  missed: number;
}
