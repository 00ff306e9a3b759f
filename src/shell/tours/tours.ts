/*
 * Holds the tours as data: for each screen the steps in their order, with the element to light,
 * the tooltip's place and its words. The table's keys make up `TourName` and also begin the device
 * properties that remember a tour, so a renamed key makes a seen tour count as new on the device.
 * `screen_type` is the name under which a tour is reported and looked up among the user's records.
 * `startTour` picks the steps whose element is on the page, and `InitiateCoachmark` shows them in
 * the order given here.
 */
import type { Side } from "./placement";

/**
 * Takes `arrow` and `position` from `Side`, so that a step can be handed to `place` as it is. With
 * "top_right" and "top", as for `#missed`, the tooltip goes below the element if it fits there,
 * else above it, and else 8 pixels from the top of the window.
 */
export interface Step extends Side {
  /** A selector. A step whose element isn't in the page is left out. */
  element: string;
  /**
   * The tooltip's heading. Like the description it is rendered as text, so markup in it would show
   * as typed.
   */
  intro: string;
  description: string;
}

/**
 * With neither flag a tour that is left may come again even on the same page, until "Skip" or
 * "Done" ends it.
 */
export interface Tour {
  /** Its name on the portal. */
  screen_type: string;
  /** The back key counts as "Skip"; other tours then come again with the next visit. */
  isSeenWhenLeft?: boolean;
  /**
   * Puts the tour's name on `COACH_MARK_LIST` as it starts, so that even after the back key it
   * doesn't start again on this page.
   */
  isOncePerPage?: boolean;
  steps: Step[];
}

/**
 * Keeps each entry of the table to a line or two. The compiler notices when `position` and `arrow`
 * change places, as they have no value in common, but not when `intro` and `description` do, since
 * both are plain strings.
 */
const step = (
  element: string,
  position: Step["position"],
  arrow: Step["arrow"],
  intro: string,
  description: string,
): Step => ({ element, position, arrow, intro, description });

/** A tour's name begins the names of its two properties on the device. */
export type TourName = keyof typeof TOURS;

// biome-ignore format: a table
export const TOURS = {
  allSubjects: {
    screen_type: "home",
    steps: [
      step(".tss-label", "bottom", "top_left", "Side menu",
        "Click on the menu to choose your class or to explore courses."),
      step("#notifications", "bottom", "top_right", "Notification",
        "Get latest updates and other notifications right on your fingertips."),
      step(".group_banner", "bottom", "top_left", "Course selection",
        "Choose the course to start watching recorded video lectures."),
      step(".category", "bottom", "top_left", "Select Subject",
        "Select/click on the subject you want to study."),
      step("#footer_test", "top", "bottom_left", "Select a test you want to take",
        "Ready to check your progress. Take a test!\nClick on 'Test' to get the list of available tests."),
      step("#footer_planner", "top", "bottom_right", "Planner",
        "Stay up-to-date about all tests with the Planner Tab"),
      step("#forum_image", "top", "bottom_right", "Ask an expert",
        "Got a doubt! Get answers directly from experienced Dorvik faculty."),
    ],
  },
  menu: {
    screen_type: "menu",
    isOncePerPage: true,
    steps: [
      step("#bookmark_li", "top", "bottom_left", "Make revision easy with the list of bookmarked videos",
        "Isn't it difficult to remember which topic you want to revise more often? Get the list of videos you bookmarked here and start quick revision."),
    ],
  },
  category: {
    screen_type: "chapter",
    steps: [
      step(".row.course", "top", "bottom_left", "Chapter Selection",
        "Click on the chapter you want to study."),
      step(".course_circle_wrapper", "bottom", "top_left", "Percentage of video watched",
        "Get updates on your progress and the percentage of video lecture you watched."),
    ],
  },
  course: {
    screen_type: "take_lesson",
    isSeenWhenLeft: true,
    steps: [
      step(".topic_title_wrapper_inner", "top", "bottom_left", "Topic Selection",
        "Click on the chapter to get the list of topics covered in that and choose the topic you want to study."),
      step(".bookmark_wrapper", "top", "bottom_right", "Bookmark the topics",
        "Liked a video or want to watch it again, simply bookmark it to easily remember."),
    ],
  },
  testCollection: {
    screen_type: "test_collection",
    steps: [
      step(".todays_tests", "bottom", "top_left", "Active test",
        "Check out all the tests for you in Active Test Tab."),
      step(".test_collection:nth-child(2), .test_collection:only-child", "bottom", "top_left", "Select type of test",
        "From the list of available tests, select the type of test you want to take."),
    ],
  },
  testSeries: {
    screen_type: "take_test",
    steps: [
      step(".schedule_button", "bottom", "top_right", "Test Schedule for your course",
        "Get complete schedule of tests for your course in a PDF file."),
      step("#active", "bottom", "top_left", "Test active for your course",
        "Get the list of tests currently available for your course."),
      step("#upcoming", "bottom", "top_left", "Upcoming test for your course",
        "Get the list of upcoming tests to start your preparation accordingly."),
      step("#attempted", "bottom", "top_left", "Test attempted for your course",
        "Get the list of tests you have taken for your course."),
      step("#missed", "top", "top_right", "Test you have missed",
        "Check the list of tests you missed."),
    ],
  },
  attempted: {
    screen_type: "view_report",
    steps: [
      step(".view_report_button", "bottom", "top_left", "Detailed report of your attempted test",
        "Get detailed performance analysis report for the tests you attempted."),
    ],
  },
} satisfies Record<string, Tour>;
