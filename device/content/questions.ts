/*
 * Holds the questions that the quizzes of a subject ask when they name no paper of their own. They
 * are drafts, which get their ids only when a quiz asks for them, by subject and place: Physics,
 * the first subject, has 9101 to 9111. The Physics list also opens the paper with every kind of
 * question, under other ids, and it alone has all five types that a question can have. The record
 * type asks for a list for each subject title, so a new subject needs one here before the code
 * compiles.
 */
import { choice, type Draft, match, math, picture, short, statement } from "./drafts";
import type { SubjectTitle } from "./syllabus";

/**
 * Questions and answers are kept in step by hand: the stone falls 10 * 2² / 2 = 20 m, and a set of
 * four has 2⁴ = 16 subsets. A sequence lists its rows in the right order and leaves the answers
 * empty. A matrix pairs row and answer by number, so "1|2" says that momentum is conserved. In
 * mode "8" the two character fields hold the ends of the range, here 1.40 and 1.42 around √2. A
 * draft added to Physics also shifts the ids of the rarer questions that follow in the showcase
 * paper.
 */
export const drafts: Record<SubjectTitle, Draft[]> = {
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
