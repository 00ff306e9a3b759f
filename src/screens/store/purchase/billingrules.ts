import {
  ADDRESS_ERROR,
  CITY_EMPTY_ERROR,
  EMAIL_EMPTY,
  NAME_MESSAGE,
  PINCODE_EMPTY_ERROR,
  SELECT_COUNTRY_MESSAGE,
  SELECT_STATE_MESSAGE,
  VALID_EMAIL,
  VALID_PINCODE,
} from "../../../config/messages";
import { validateEmail } from "../../../core/validation";
import { type Entries, isFilled } from "../../../widgets/form/rules";
import { firstProblem, PHONE_RULES, type Problem, type Rules, reader, TERMS_RULES } from "../fields";
import { NO_COUNTRY } from "./places";

// The fields of the form have the names that the portal's record has.

export type AddressKind = "shipping" | "billing";

const ADDRESS: Rules = {
  address: [[isFilled, ADDRESS_ERROR]],
  pincode: [
    [isFilled, PINCODE_EMPTY_ERROR],
    [checkPinCode, VALID_PINCODE],
  ],
  city: [[isFilled, CITY_EMPTY_ERROR]],
  country: [[(name) => ![NO_COUNTRY, ""].includes(name), SELECT_COUNTRY_MESSAGE]],
  state: [[isFilled, SELECT_STATE_MESSAGE]],
};

const STUDENT: Rules = {
  student_name: [[isFilled, NAME_MESSAGE]],
  student_email: [
    [isFilled, EMAIL_EMPTY],
    [validateEmail, VALID_EMAIL],
  ],
  student_mobile: PHONE_RULES,
};

function checkPinCode(text: string): boolean {
  return /^[1-9]\d{5}$/.test(text);
}

/** One entry for each part of that address. */
function address<T>(kind: AddressKind, value: (part: string) => T): Record<string, T> {
  return Object.fromEntries(Object.keys(ADDRESS).map((part) => [`${kind}_${part}`, value(part)]));
}

export function findBillingProblem(entries: Entries): Problem | undefined {
  const rulesOf = (kind: AddressKind) => address(kind, (part) => ADDRESS[part] ?? []);
  const billing = entries.correspondence_address ? {} : rulesOf("billing");
  return firstProblem({ ...rulesOf("shipping"), ...billing, ...STUDENT, ...TERMS_RULES }, entries);
}

export function billingRecord(entries: Entries): Record<string, string> {
  const read = reader(entries);
  const billedTo: AddressKind = entries.correspondence_address ? "shipping" : "billing";
  return {
    ...address("shipping", (part) => read(`shipping_${part}`)),
    ...address("billing", (part) => read(`${billedTo}_${part}`)),
    ...Object.fromEntries([...Object.keys(STUDENT), "coupon_code"].map((id) => [id, read(id)])),
    correspondence_address: billedTo === "shipping" ? "on" : "off",
    payment_method: read("payment_method"),
  };
}
