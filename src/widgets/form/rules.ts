import {
  EMAIL_EMPTY,
  ENTER_ALL_FIELDS,
  ENTER_USERNAME,
  MOB_NUM_EMPTY,
  PASSWORD_EMPTY,
  PSID_EMPTY,
  VALID_EMAIL,
  VALID_MOB_NUM,
  VALID_USERNAME,
} from "../../config/messages";
import { validateEmail, validateMobNumber } from "../../core/validation";

export type Rule = [isMet: (text: string) => boolean, message: string];

export const isFilled = (text: string) => text !== "";

/** What the student is told of each field, the first that applies; the first rule is always that it is filled in. */
const RULES = {
  name: [
    [isFilled, ENTER_USERNAME],
    [(text) => /^[a-z ]+$/i.test(text), VALID_USERNAME],
  ],
  email: [
    [isFilled, EMAIL_EMPTY],
    [validateEmail, VALID_EMAIL],
  ],
  mobile: [
    [isFilled, MOB_NUM_EMPTY],
    [validateMobNumber, VALID_MOB_NUM],
  ],
  /** An e-mail address, a user name or a roll number. */
  userid: [[isFilled, EMAIL_EMPTY]],
  rollnumber: [[isFilled, PSID_EMPTY]],
  password: [[isFilled, PASSWORD_EMPTY]],
} satisfies Record<string, [Rule, ...Rule[]]>;

type FieldName = keyof typeof RULES;

/** What was typed, by the fields' ids. */
export type Entries = Record<string, string>;

/** The first of the fields that is not as it should be, with the message for it. */
export function findProblem(
  entries: Partial<Record<FieldName, string>>,
): [id: string, message: string] | undefined {
  const fields = Object.entries(entries) as [FieldName, string][];
  const [first] = fields;
  const isEmpty = fields.every(([id, text]) => !RULES[id][0][0](text));
  if (first && fields.length > 1 && isEmpty) return [first[0], ENTER_ALL_FIELDS];
  for (const [id, text] of fields) {
    const broken = RULES[id].find(([isMet]) => !isMet(text));
    if (broken) return [id, broken[1]];
  }
  return undefined;
}
