/*
 * Makes two special papers and the further quizzes of one chapter that use them. Drafts are
 * numbered once, when the module loads: one paper adds rarer kinds of question to those of
 * Physics, the other joins a Physics and a Chemistry part in two languages. The sections of the
 * exam take their question ids from the same two parts, so paper and sections agree. showcase then
 * copies an exercise and a test and lays new fields over them, among them the name of the paper,
 * by which the course later finds the questions.
 */
import {
  choice,
  type Draft,
  match,
  math,
  numbered,
  picture,
  type Question,
  short,
  statement,
} from "./drafts";
import { drafts } from "./questions";
import type { SentQuiz } from "./sent";

/**
 * The course compares each chapter's id with this one and adds the showcase quizzes where they
 * match. The quiz ids below end in the same "121", and the solutions point to a lecture and the
 * notes of this chapter, so all of these have to change together.
 */
export const SHOWCASE_CHAPTER = "3121";

/**
 * These ids repeat those of the course's subjects, and the titles become part of each question's
 * title, as in "Physics 1".
 */
const PHYSICS = { nid: "2726", title: "Physics" };
const CHEMISTRY = { nid: "2727", title: "Chemistry" };
/**
 * The id of Hindi in the course's list of languages. It serves as a key in locale and as the
 * ending of translated ids.
 */
const HINDI = "844";

/**
 * Spread into a draft, this replaces the general solution that numbered would give. clipping_nid
 * is the id of a course record: 511211 is a lecture, 6121 the notes of a chapter.
 */
const solvedIn = (type: string, clipping_nid: string, duration: string) => ({
  solution: {
    type,
    clipping_nid,
    duration,
    content: "<p>See how it is worked out.</p>",
    show_solution: "true",
  },
});

/** What the subject's own questions leave out. */
const rarer: Draft[] = [
  {
    ...choice("<p>Which of these are vectors?</p>", "*Force", "*Electric field", "Charge", "Potential"),
    choice_boolean: "0",
    partial_positive_score: "2",
    ...solvedIn("Video", "511211", "20"),
  },
  {
    ...choice(
      `<p>Like charges (1) each other, with a force that (2) with distance.</p><script>multichoiceStack("Blank ", 2)</script>`,
      "*repel",
      "attract",
      "grows",
      "*falls",
    ),
    hints: [{ value: "Think of two rubbed balloons." }, { value: "Look at the denominator." }],
    solution: {
      type: "HTML5",
      show_solution: "true",
      content: `<p>${math("<mi>F</mi><mo>=</mo><mi>k</mi><mfrac><mrow><mi>q</mi><mi>Q</mi></mrow><msup><mi>r</mi><mn>2</mn></msup></mfrac>")} is positive for like charges.</p>`,
    },
  },
  match(
    "<p>Match each instrument with what it measures. Every right pair counts.</p>",
    [
      ["Ammeter", "Current"],
      ["Voltmeter", "Potential difference"],
      ["Electroscope", "Charge"],
    ],
    {
      choice_boolean: "0",
      max_score: "3",
      partial_positive_score: "1",
      ...solvedIn("Document", "6121", "2"),
    },
  ),
  match(
    "<p>Tick all that hold for each particle. Every tick counts.</p>",
    [
      ["Proton", "Is charged"],
      ["Neutron", "Lies in the nucleus"],
    ],
    {
      match_type: "matrix",
      matrix_answers: ["1|1", "1|2", "2|2"],
      choice_boolean: "0",
      max_score: "3",
      partial_positive_score: "1",
      partial_negative_score: "1",
    },
  ),
  short("<p>Write the symbol of the unit of charge. Mind the case.</p>", "0", "C"),
  short("<p>Name one use of static charge. A teacher will read your answer.</p>", "3", "", {
    min_characters: "3",
    max_characters: "80",
  }),
  short("<p>How many kinds of charge are there?</p>", "4", "2", {
    answer_range_start: "1",
    answer_range_end: "5",
  }),
  short("<p>Two charges move three times as far apart. By what factor does the force fall?</p>", "6", "9", {
    answer_range_start: "0",
    answer_range_end: "9",
  }),
  short("<p>What voltage drives 3 A through 4 Ω?</p>", "6", "12", {
    answer_range_start: "0",
    answer_range_end: "99",
  }),
];

/** The question with its Hindi words, which are given as a question of the same kind. */
const inHindi = (english: Draft, hindi: Draft): Draft => ({ ...english, hindi });

/**
 * Options and rows stand in the same order in both languages, because their ids come from their
 * places. Only the English options carry stars, so the scores are to be read from the English
 * draft. In the circuit, 12 V across 2 Ω and 4 Ω in series drive 12 / 6 = 2 A, the answer in both.
 */
const physics = [
  inHindi(
    {
      ...choice("<p>What is the unit of charge?</p>", "*coulomb", "volt", "ampere", "ohm"),
      ...solvedIn("Video", "511211", "20"),
    },
    choice("<p>आवेश का मात्रक क्या है?</p>", "कूलॉम", "वोल्ट", "ऐम्पियर", "ओम"),
  ),
  inHindi(
    statement("<p>Field lines never cross.</p>", true),
    statement("<p>क्षेत्र रेखाएँ कभी एक-दूसरे को नहीं काटतीं।</p>", true),
  ),
  inHindi(
    match("<p>Match each quantity with its unit.</p>", [
      ["Force", "newton"],
      ["Power", "watt"],
    ]),
    match("<p>प्रत्येक राशि का उसके मात्रक से मिलान कीजिए।</p>", [
      ["बल", "न्यूटन"],
      ["शक्ति", "वाट"],
    ]),
  ),
  inHindi(
    short(`${picture("circuit", "2 Ω, 4 Ω, 12 V")}<p>What current flows, in ampere?</p>`, "7", "2"),
    short(`${picture("circuit", "2 Ω, 4 Ω, 12 V")}<p>कितने ऐम्पियर धारा बहती है?</p>`, "7", "2"),
  ),
];

/**
 * The exam asks for any two of these three, and says so in words in both languages, so a further
 * question here means new words there. Where the answer comes from a list, the Hindi draft has its
 * own correct_answer, since its list is in Hindi.
 */
const chemistry = [
  inHindi(
    choice("<p>How many moles are 36 g of water?</p>", "1", "*2", "18"),
    choice("<p>36 g जल में कितने मोल हैं?</p>", "1", "2", "18"),
  ),
  inHindi(
    short("<p>Which gas is a noble gas?</p>", "5", "Argon", { answer_list: ["Oxygen", "Argon", "Chlorine"] }),
    short("<p>कौन-सी गैस उत्कृष्ट गैस है?</p>", "5", "आर्गन", { answer_list: ["ऑक्सीजन", "आर्गन", "क्लोरीन"] }),
  ),
  inHindi(
    statement("<p>A catalyst is used up.</p>", false),
    statement("<p>उत्प्रेरक खर्च हो जाता है।</p>", false),
  ),
];

/** Each language has its own id for a question. */
const hindiId = (nid: string) => `${nid}${HINDI}`;

/**
 * numbered carries the hindi draft along as one more field. It is taken out here, so that it
 * reaches the finished question only under locale.
 */
function translated({ hindi, ...question }: Question): Question {
  const solution = { type: "HTML5", content: "<p>हल इस अध्याय के व्याख्यान में है।</p>" };
  // The Hindi draft gives type, body and answers; the lines after it add what a draft lacks.
  // Question 9801 gets the translated id 9801844, while its title stays in English. Marks and
  // subject are not repeated here and stand only in the question itself.
  const translation = {
    ...(hindi as Draft),
    nid: hindiId(question.nid),
    title: question.title,
    hints: null,
    solution,
  };
  return { ...question, language: ["843", HINDI], locale: { [HINDI]: translation } };
}

/**
 * Physics gets 9801 to 9804 and Chemistry 9901 to 9903. The course numbers its six subjects with
 * the prefixes 91 to 96, and 97 is used below, so no two lists share an id. The order of the parts
 * must be that of the sections.
 */
const parts = [numbered(physics, "98", PHYSICS), numbered(chemistry, "99", CHEMISTRY)];

/**
 * A quiz picks one of these by its key, in the field paper. The first holds the eleven Physics
 * drafts, numbered a second time, and nine rarer ones, 9701 to 9720; the second holds seven
 * questions.
 */
export const papers = {
  kinds: numbered([...drafts.Physics, ...rarer], "97", PHYSICS),
  sections: parts.flat().map(translated),
};

/**
 * Words and parts are paired by place, so each pair of words needs a part: a third pair would find
 * none and throw. idOf turns the ids into those of another language and leaves them alone by
 * default.
 */
function sections(words: [title: string, body: string][], idOf = (nid: string) => nid) {
  // Place 0 counts as false, so the first section is unrestricted, and a later one counts two
  // answers.
  return words.map(([title, body], place) => ({
    title,
    body: `<p>${body}</p>`,
    questions: parts[place].map(({ nid }) => idOf(nid)),
    ...(place ? { restrict_attempt: "1", section_evaluation_count: 2 } : { restrict_attempt: "0" }),
  }));
}

/** Makes an exam of a test. */
export const examFields = {
  paper: "sections",
  subject: [PHYSICS.nid, CHEMISTRY.nid],
  question_count: String(papers.sections.length),
  time_limit: "900",
  time_reminder: "300",
  language: ["843", HINDI],
  quiz_instruction:
    "<p>You have @test_time minutes for @total_question questions. A right answer brings 4 marks, a wrong one takes 1 away.</p>",
  sections: sections([
    ["Physics", "Answer all questions."],
    ["Chemistry", "Answer any two of the three questions."],
  ]),
  locale: {
    quiz_instruction: {
      [HINDI]: "<p>कुल @total_question प्रश्न हैं। सही उत्तर पर 4 अंक मिलते हैं, गलत पर 1 अंक कटता है।</p>",
    },
    quiz_section: {
      [HINDI]: sections(
        [
          ["भौतिकी", "सभी प्रश्नों के उत्तर दीजिए।"],
          ["रसायन", "तीन में से किन्हीं दो प्रश्नों के उत्तर दीजिए।"],
        ],
        hindiId,
      ),
    },
  },
} satisfies Partial<SentQuiz>;

/** Results come out in three days; until then there are only the statistics. */
export const heldBack = (now: number) => ({
  takes: "1",
  show_results: String(Math.floor(now / 86_400_000 + 3) * 86_400),
  show_basic_user_stats: "1",
});

/** Further quizzes of one chapter, made from its exercise and its test. */
export function showcase(exercise: SentQuiz, test: SentQuiz): SentQuiz[] {
  // Whatever is not replaced, such as groups, courses and type, comes from the quiz that is
  // copied. The fields come last and so can also replace its subject or its time limit.
  const from = (quiz: SentQuiz, nid: string, title: string, fields: Partial<SentQuiz>) => ({
    ...quiz,
    nid,
    vid: nid,
    title,
    ...fields,
  });
  // Each names a paper; without one the course would choose questions by the subject. Copies of
  // the exercise keep its time limit "0", while those of the test set their own in place of "600".
  // The release date of the last is worked out whenever the chapter is built: at noon of day 20000
  // it is 20003 * 86400 = 1728259200 seconds, the start of a day in UTC, so the wait is between
  // two and three days.
  return [
    from(exercise, "83121", "Every Kind of Question", {
      paper: "kinds",
      repeat_until_correct: 0,
      pass_result_template: "<p>Well done: @score of @max_score marks.</p>!percentage_score_widget",
      fail_result_template:
        "<p>You need @pass_rate% to pass, and have @percentage_score%.</p>!percentage_score_widget",
    }),
    from(exercise, "84121", "Until You Get It Right", { paper: "kinds", repeat_until_correct: 1 }),
    from(test, "85121", "Revision Paper", { paper: "kinds", time_limit: "1800" }),
    from(test, "86121", "Mock Exam in Two Languages", { ...examFields, takes: 3 }),
    from(test, "87121", "Scholarship Round", { ...examFields, ...heldBack(Date.now()) }),
  ];
}
