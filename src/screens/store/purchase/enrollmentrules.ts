import {
  DATE_OF_BIRTH_FORMAT,
  FIRST_NAME,
  NEW_DATE_OF_BIRTH,
  VALID_EMAIL,
  VALID_PHONE_NUM,
} from "../../../config/messages";
import { getDateFormated } from "../../../core/time/dates";
import { validateEmail, validateMobNumber } from "../../../core/validation";
import { type Entries, isFilled } from "../../../widgets/form/rules";
import { firstProblem, PHONE_RULES, type Problem, type Rules, reader, TERMS_RULES } from "../fields";

/** How a student may have heard of the institute, by the portal's ids and in its spelling. */
export const KNOW_ABT_DORVIK = {
  promotionsteam: "Promotions Team",
  newspaper: "Newspaper",
  teachers: "Teachers",
  freinds: "Friends/Relatives",
  exdorvikians: "Ex-Dorvikians",
  website: "Website",
  radio: "Radio/TV",
};

/** The keys of the portal's record in their order. The fields of the form have the same names. */
const KEYS = [
  "package",
  "class_category",
  "student_name",
  "last_name",
  "email",
  "student_phone_no",
  "father_name",
  "student_dob",
  "student_gender",
  "address_1",
  "per_address_1",
  "permanent_country",
  "state_1",
  "city_1",
  "pincode_1",
  "father_phone_no",
  "parent_email",
  "address_2",
  "cor_address_2",
  "corresp_country",
  "city_2",
  "pincode_2",
  "state_2",
  "school_name",
  "student_class",
  "user_stream",
];

const RULES: Rules = {
  student_name: [[isFilled, FIRST_NAME]],
  email: [[validateEmail, VALID_EMAIL]],
  student_phone_no: PHONE_RULES,
  father_phone_no: [[(text) => !text || validateMobNumber(text), VALID_PHONE_NUM]],
  parent_email: [[(text) => !text || validateEmail(text), VALID_EMAIL]],
  student_dob: [
    [isFilled, NEW_DATE_OF_BIRTH],
    [(text) => validateDOB(turnDate(text)), DATE_OF_BIRTH_FORMAT],
  ],
  ...TERMS_RULES,
};

export function findEnrollmentProblem(entries: Entries): Problem | undefined {
  return firstProblem(RULES, entries);
}

export function enrollmentRecord(entries: Entries): Record<string, string> {
  const read = reader(entries);
  return {
    ...Object.fromEntries(KEYS.map((key) => [key, read(key)])),
    student_dob: turnDate(read("student_dob")),
    know_abt_dorvik: Object.keys(KNOW_ABT_DORVIK)
      .filter((id) => read(`knw_abt_${id}`))
      .join(),
  };
}

/** A saved date of birth as a date input takes it; "" for what is no date. */
export function dobForInput(saved = ""): string {
  if (validateDOB(saved)) return turnDate(saved);
  // The date is taken apart by hand: read as a moment, it would be the day before in the west.
  const [day] = /^\d{4}-\d\d-\d\d/.exec(saved) ?? [];
  const moment = Date.parse(saved);
  return day ?? (Number.isNaN(moment) ? "" : turnDate(getDateFormated(moment)));
}

function validateDOB(text: string): boolean {
  return /^(0[1-9]|[12]\d|3[01])[-/.](0[1-9]|1[012])[-/.](19|20)\d\d$/.test(text);
}

/** Turns the input's YYYY-MM-DD into the portal's DD-MM-YYYY, and back. */
function turnDate(date: string): string {
  return date.split(/[-/.]/).reverse().join("-");
}
