import type { SubjectTitle } from "./syllabus";

export interface Question {
  nid: string;
  vid: string;
  title: string;
  type: "multichoice" | "truefalse" | "matching" | "short_answer" | "long_answer";
  body: string;
  language: string[];
  max_score: string;
  negative_score: string;
  solution: { type: "HTML5"; content: string };
  [field: string]: unknown;
}

type Draft = Pick<Question, "type" | "body"> & Record<string, unknown>;

const math = (content: string) => `<math xmlns="http://www.w3.org/1998/Math/MathML">${content}</math>`;
const picture = (name: string, text: string) =>
  `<p><img src="${location.origin}/static/pictures/${name}.svg" alt="${text}"></p>`;

/** The right options come first, behind a star. */
function choice(body: string, ...options: string[]): Draft {
  const right = options.filter((option) => option.startsWith("*")).length;
  const alternatives = options.map((option, index) => ({
    id: String(index + 1),
    answer: option.replace(/^\*/, ""),
    score_if_chosen: option.startsWith("*") ? "1" : "0",
  }));
  return {
    type: "multichoice",
    body,
    choice_multi: right > 1 ? "1" : "0",
    choice_boolean: "1",
    alternatives,
  };
}

function statement(body: string, isTrue: boolean): Draft {
  return { type: "truefalse", body, correct_answer: isTrue ? "1" : "0" };
}

function match(body: string, rows: [question: string, answer: string][], fields: object = {}): Draft {
  const match = rows.map(([question, answer], index) => ({
    match_id: String(index + 1),
    question,
    answer,
    feedback: "",
  }));
  return { type: "matching", body, choice_boolean: "1", match, ...fields };
}

/** The modes of a short answer: "1" a word, "5" a choice from a list, "7" a number, "8" a number in a range. */
function short(
  body: string,
  mode: "1" | "5" | "7" | "8",
  correct_answer: string,
  fields: object = {},
): Draft {
  return { type: "short_answer", body, correct_answer_evaluation: mode, correct_answer, ...fields };
}

const drafts: Record<SubjectTitle, Draft[]> = {
  Physics: [
    choice(
      `<p>A stone falls from rest. How far does it fall in the first two seconds? Take ${math("<mi>g</mi><mo>=</mo><mn>10</mn><mtext> m/s²</mtext>")}.</p>`,
      "*20 m",
      "10 m",
      "40 m",
      "5 m",
    ),
    choice(
      `<p>Which of these have the unit of energy?</p>`,
      `*${math("<mi>m</mi><msup><mi>v</mi><mn>2</mn></msup>")}`,
      `*${math("<mi>q</mi><mi>V</mi>")}`,
      `${math("<mi>m</mi><mi>v</mi>")}`,
      `${math("<mfrac><mi>F</mi><mi>t</mi></mfrac>")}`,
    ),
    statement("<p>The work done by a force at right angles to the motion is zero.</p>", true),
    match("<p>Match each quantity with its unit.</p>", [
      ["Force", "newton"],
      ["Power", "watt"],
      ["Charge", "coulomb"],
    ]),
    match(
      "<p>Put the kinds of light in order, the longest wave first.</p>",
      [
        ["Infrared", ""],
        ["Red", ""],
        ["Blue", ""],
        ["Ultraviolet", ""],
      ],
      { match_type: "sequence" },
    ),
    match(
      "<p>Which of the quantities have a direction, and which are conserved in every collision?</p>",
      [
        ["Momentum", "Has a direction"],
        ["Velocity", "Is conserved"],
      ],
      { match_type: "matrix", matrix_answers: ["1|1", "1|2", "2|1"] },
    ),
    short(
      `${picture("circuit", "Two resistors of 2 and 4 ohms in series with 12 volts")}<p>What current flows, in ampere?</p>`,
      "7",
      "2",
    ),
    short(`${picture("lens", "Light through a lens")}<p>What is the point F called?</p>`, "1", "focus"),
    short("<p>Which law says that to every action there is a reaction?</p>", "5", "Newton's third law", {
      answer_list: ["Newton's first law", "Newton's second law", "Newton's third law"],
    }),
    short(`<p>Give ${math("<msqrt><mn>2</mn></msqrt>")} to within one hundredth.</p>`, "8", "1.41", {
      min_characters: "1.40",
      max_characters: "1.42",
    }),
    {
      type: "long_answer",
      body: "<p>Why does a spinning top not fall over?</p>",
      min_characters: "20",
      max_characters: "600",
    },
  ],
  Chemistry: [
    choice(
      `<p>How many moles are 36 g of water, ${math("<msub><mi>H</mi><mn>2</mn></msub><mi>O</mi>")}?</p>`,
      "*2",
      "1",
      "18",
      "0.5",
    ),
    statement("<p>A catalyst is used up in the reaction.</p>", false),
    match("<p>Match each element with its symbol.</p>", [
      ["Sodium", "Na"],
      ["Iron", "Fe"],
      ["Potassium", "K"],
    ]),
  ],
  Mathematics: [
    choice(
      `<p>What is ${math("<mfrac><mi>d</mi><mrow><mi>d</mi><mi>x</mi></mrow></mfrac><msup><mi>x</mi><mn>3</mn></msup>")}?</p>`,
      `*${math("<mn>3</mn><msup><mi>x</mi><mn>2</mn></msup>")}`,
      `${math("<msup><mi>x</mi><mn>2</mn></msup>")}`,
      `${math("<mn>3</mn><mi>x</mi>")}`,
    ),
    statement(`<p>${math("<mi>π</mi>")} is a rational number.</p>`, false),
    short("<p>How many subsets has a set of four elements?</p>", "7", "16"),
  ],
  Botany: [
    choice(
      "<p>Where does photosynthesis take place?</p>",
      "*In the chloroplast",
      "In the nucleus",
      "In the vacuole",
    ),
    statement("<p>Ferns have no flowers.</p>", true),
    short("<p>Which gas do plants take up for photosynthesis?</p>", "1", "carbon dioxide"),
  ],
  Zoology: [
    choice("<p>How many chambers has the human heart?</p>", "*Four", "Two", "Three"),
    statement("<p>Whales are fish.</p>", false),
    match("<p>Match each organ with its task.</p>", [
      ["Lung", "Exchange of gases"],
      ["Kidney", "Filtering of blood"],
      ["Pancreas", "Insulin"],
    ]),
  ],
  "Quick recap": [statement("<p>Energy can be neither created nor destroyed.</p>", true)],
};

/** A right answer brings four marks, a wrong one takes one away. */
export function questionsOf(subject: SubjectTitle, place: number): Question[] {
  return drafts[subject].map((draft, index) => {
    const nid = `9${place}${String(index + 1).padStart(2, "0")}`;
    return {
      nid,
      vid: nid,
      title: `${subject} ${index + 1}`,
      language: ["843"],
      max_score: "4",
      negative_score: "1",
      hints: [{ value: "Read the question once more, word by word." }],
      solution: {
        type: "HTML5",
        content: "<p>The lecture of this chapter shows how to find the answer.</p>",
      },
      ...draft,
    };
  });
}
