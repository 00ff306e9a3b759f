export const BUYNOWTITLE = "Buy Now";
export const TEST_SERIES_TITLE = "TEST SERIES DETAIL";
export const TEST_COLLECTION_TITLE = "TEST COLLECTION DETAIL";

/** The portal's type of a subject module. */
export const SUBJECT_MODULE_TYPE = "module";

// The attributes under which a product tells how much it holds.
export const VIDEOS_COUNT = "video count";
export const EBOOKS_COUNT = "ebook count";
export const PRACTICE_COUNT = "practice count";
export const EXAMS_COUNT = "exam count";

/** The tiles of the store's home. */
export const BUYNOW_COURSES = {
  courses: [
    {
      id: "full_time_course",
      tit: "FULL_COURSES",
      title: "FULL COURSES",
      description: "1 & 2 YEAR COURSES",
      icon: "../images/full_timecourse_banner.png",
    },
    {
      id: "crash_course",
      tit: "CRASH_COURSES",
      title: "CRASH COURSES",
      description: "",
      icon: "../images/crash_courses_banner.png",
    },
    {
      id: "test_series",
      tit: "TEST_SERIES",
      title: "TEST SERIES",
      description: "KIVRO, WEEKLY TESTS, PREVIOUS YEAR PAPERS & MOCK TESTS",
      icon: "../images/test_series_banner.png",
    },
    {
      id: "subject_modules",
      tit: "SUBJECT_MODULES",
      title: "SUBJECT MODULES",
      description: "SUBJECT WISE CHAPTER & TESTS",
      icon: "../images/subject_modules_banner.png",
    },
  ],
};

/** By the subject's title in lower case. */
export const BUYNOW_SUBJECT_IMAGES_MAP: Record<string, string> = {
  physics: "../images/bnphysics.png",
  chemistry: "../images/bnchemistry.png",
  mathematics: "../images/bnmathematics.png",
  botany: "../images/bnbotany.png",
  zoology: "../images/bnzoology.png",
  biology: "../images/bnbiology.png",
  learnmore: "../images/bnlearnmore.png",
  "learn more": "../images/bnlearnmore.png",
  quickrecap: "../images/bnquickrecap.png",
  "quick recap": "../images/bnquickrecap.png",
};

// The tabs of a course's versions.
export const BUYNOW_TPO_ACTIVE_IMAGES_MAP = {
  tablet: "../images/white-tablet.png",
  pc: "../images/white-pc.png",
  online: "../images/white-online.png",
};
export const BUYNOW_TPO_INACTIVE_IMAGES_MAP = {
  tablet: "../images/black-tablet.png",
  pc: "../images/black-pc.png",
  online: "../images/black-online.png",
};
