import { expect, test } from "vitest";
import * as messages from "../../../config/messages";
import { billingRecord, findBillingProblem } from "./billingrules";
import { dobForInput, findEnrollmentProblem } from "./enrollmentrules";

const billing = {
  shipping_address: " 12 Park Road ",
  shipping_pincode: "110001",
  shipping_city: "Delhi",
  shipping_country: "India",
  shipping_state: "Delhi",
  correspondence_address: "on",
  billing_city: "Left over",
  student_name: "Asha",
  student_email: "asha@example.com",
  student_mobile: "9000000001",
  chkbox_tc_id: "on",
  payment_method: "online",
};

test.each([
  [{}, undefined],
  [{ shipping_address: "  ", student_name: "" }, ["shipping_address", messages.ADDRESS_ERROR]],
  [{ shipping_pincode: "" }, ["shipping_pincode", messages.PINCODE_EMPTY_ERROR]],
  [{ shipping_pincode: "1100011" }, ["shipping_pincode", messages.VALID_PINCODE]],
  [{ shipping_country: "-1", shipping_state: "" }, ["shipping_country", messages.SELECT_COUNTRY_MESSAGE]],
  [{ correspondence_address: "", student_name: "" }, ["billing_address", messages.ADDRESS_ERROR]],
  [{ student_email: "asha" }, ["student_email", messages.VALID_EMAIL]],
  [{ student_mobile: "900000000" }, ["student_mobile", messages.VALID_PHONE_NUM]],
  [{ chkbox_tc_id: "" }, ["chkbox_tc_id", messages.TERMS_UNCHECKED]],
])("of a billing with %j the form says %j", (change, problem) => {
  expect(findBillingProblem({ ...billing, ...change })).toEqual(problem);
});

test("the record of a billing to the shipping address repeats that address", () => {
  const address = ["12 Park Road", "110001", "Delhi", "India", "Delhi"];
  expect(Object.values(billingRecord(billing))).toEqual([
    ...address,
    ...address,
    "Asha",
    "asha@example.com",
    "9000000001",
    "",
    "on",
    "online",
  ]);
});

test.each([
  [{}, undefined],
  [{ student_name: " ", email: "" }, ["student_name", messages.FIRST_NAME]],
  [{ email: "" }, ["email", messages.VALID_EMAIL]],
  [{ father_phone_no: "12" }, ["father_phone_no", messages.VALID_PHONE_NUM]],
  [{ parent_email: "father" }, ["parent_email", messages.VALID_EMAIL]],
  [{ student_dob: "0008-05-17" }, ["student_dob", messages.DATE_OF_BIRTH_FORMAT]],
  [{ chkbox_tc_id: "" }, ["chkbox_tc_id", messages.TERMS_UNCHECKED]],
])("of an enrollment with %j the form says %j", (change, problem) => {
  const enrollment = {
    student_name: "Asha",
    email: "asha@example.com",
    student_phone_no: "9000000001",
    student_dob: "2008-05-17",
    chkbox_tc_id: "on",
  };
  expect(findEnrollmentProblem({ ...enrollment, ...change })).toEqual(problem);
});

test.each([
  ["05-06-2008", "2008-06-05"],
  ["05/06/2008", "2008-06-05"],
  ["2008-06-05 00:00:00", "2008-06-05"],
  ["June 5, 2008", "2008-06-05"],
  ["unknown", ""],
  [undefined, ""],
])("the saved date of birth %s is offered as '%s'", (saved, offered) => {
  expect(dobForInput(saved)).toBe(offered);
});
