/*
 * Builds sample products for the shop out of two templates. course nests up to three versions of a
 * product under tablet, pc and online, while single spreads one version flat beside its nid and
 * title. Both take their prices and shared texts from version and let a last argument override its
 * fields. The subjects and chapters come from the course tree, so modulesOf and chaptersOf follow
 * whatever subjectsOfGroup returns for a group.
 */
import { subjectsOfGroup, type Tree } from "./course";

// What the shop sells, as the portal sends it: prices with commas, times as numbers or as texts, fields left null.

const MEDICAL = "233758";
const JEE = "218151";
const END = 1901145600;

/**
 * The repeat binds to the second string alone, so the first paragraph appears once and the second
 * three times, each time without a closing tag. Here features is a list, but a version may replace
 * it with an object, as the tablet of course 701 does.
 */
const texts = {
  description:
    "<p>Lectures by the institute's <b>best teachers</b>, with notes, practice and tests for every chapter.</p>" +
    "<p>Each topic begins with what you know from school and ends with questions from earlier years. ".repeat(
      3,
    ),
  features: ["Lectures to watch <i>offline</i>", "Answers from experts"],
  package_includes: { lectures: "Video lectures", books: "E-books" },
};

/**
 * Fields in more come last and replace the defaults, valid_upto among them. The count is derived
 * from the id to stay the same on every load: "7211" % 7 gives "1".
 */
const version = (subscription_type: string, price: string, more = {}) => ({
  ...texts,
  subscription_type,
  price,
  product_sku: `SKU-${subscription_type}`,
  purchase_count: String(Number(subscription_type) % 7),
  valid_upto: END,
  ...more,
});

/**
 * The extra fields go into the online version and not onto the course, so plan_duration of a crash
 * course is found at online.plan_duration. A caller adds tablet or pc by spreading the result and
 * overriding the nulls.
 */
const course = (nid: string, title: string, group: string, picture: string, online: string, more = {}) => ({
  nid,
  title,
  groups: [group],
  created: String(1735689600 + Number(nid)),
  subjects: subjectsOfGroup(group).map(({ title }) => title),
  attributes: { "video count": "420", "ebook count": 36, "practice count": "180", "exam count": "24" },
  tablet: null,
  pc: null,
  online: version(`${nid}3`, online, { filepath: `products/${picture}_banner.png`, ...more }),
});

/**
 * Prices may group digits as in "1,25,000", which Number() turns into NaN until the commas are
 * removed.
 */
export const courses = [
  {
    ...course("701", "Medical, Class XII", MEDICAL, "full_timecourse", "12,000"),
    tablet: version("7011", "1,25,000", { features: { Tablet: "Ten inches", Warranty: "One year" } }),
    pc: version("7012", "24,500"),
  },
  {
    ...course("702", "Engineering, Class XII", JEE, "subject_modules", "14,999"),
    pc: version("7022", "9,999"),
  },
];

export const crashCourses = [
  course("711", "Medical Crash Course", MEDICAL, "crash_courses", "4,500", { plan_duration: "45" }),
];

/**
 * Unlike in course, created is a number here. The remainder keeps long ids from pushing it far
 * ahead: nid 7527291 adds just 291.
 */
const single = (nid: string, title: string, price: string, more = {}) => ({
  ...version(`${nid}1`, price),
  nid,
  title,
  created: 1735689600 + (Number(nid) % 1000),
  ...more,
});

/**
 * The counts mix numbers, texts, a null and a zero on purpose of variety, so a reader of these
 * fields has to cope with each form.
 */
export const testSeries = [
  single("721", "All India Test Series", "3,499", {
    filepath: "products/test_series_banner.png",
    "Daily Practice Tests": 30,
    previous_year_papers: "10",
    "Mock Tests": null,
    kivro_tests: 0,
    numberof_test: 40,
    numberof_qns: "1500",
  }),
];

/**
 * valid_upto is a text, then null, then the default number, and the last price is zero.
 */
export const testCollections = [
  single("731", "Weekly Tests", "1,499", { valid_upto: "One year", subject: "Physics" }),
  single("732", "Mock Tests", "2,000", { valid_upto: null }),
  single("733", "Sample Tests", "0"),
];

export const combos = (group: string) => [single(`74${group}`, "Physics and Chemistry", "6,500")];

/**
 * Gives three modules for each of the first three subjects. The nid joins 75, the subject's tid
 * and the part counted from zero, so tid 2729 and part 1 make 7527291, titled Module 2.
 */
export const modulesOf = (group: string) =>
  subjectsOfGroup(group)
    .slice(0, 3)
    .flatMap(({ tid, title }) =>
      ["1,200", "3,000", "0"].map((price, part) => ({
        ...single(`75${tid}${part}`, `${title}, Module ${part + 1}`, price),
        tid,
        subject: title,
        attributes: { "video count": "48", "ebook count": "6" },
      })),
    );

/**
 * The price grows with the place in the subject and starts over for the next one: "0", "100",
 * "200".
 */
export const chaptersOf = (group: string) =>
  subjectsOfGroup(group).flatMap(({ tid, title: subject, chapter }) =>
    (chapter as Tree[]).map(({ nid, title }, place) => ({
      ...single(`76${nid}`, title, String(100 * place), {
        videos_count: 0,
        ebooks_count: "2",
        practice_count: "3",
      }),
      tid,
      subject,
    })),
  );

/** What a coupon takes off a total. */
export const COUPONS: Record<string, (total: number) => number> = {
  // Takes 500 even from a total of 300, as nothing here caps the result.
  SAVE500: () => 500,
  // May give a fraction: a tenth of 1499 is 149.9.
  TENTH: (total) => total / 10,
  // Exceeds every price listed in this module.
  FREE: () => 1_000_000,
  // A known code that takes off nothing gives 0, whereas a code missing from the record has no
  // function at all. The two have to be told apart by the key, not by the amount.
  WELCOME: () => 0,
};

/** The registration charges within the price of a course that comes on a device. */
export const CHARGES = "1,500";
