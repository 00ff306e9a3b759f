import { expect, test } from "vitest";
import { findProblem } from "./rules";

const good = { name: "Anita Rao", email: "anita@example.com", mobile: "9000000009", password: "x" };

test.each([
  [{}, undefined],
  [{ name: "", email: "", mobile: "", password: "" }, ["name", "Please enter all the details"]],
  [{ name: "" }, ["name", "Please enter username."]],
  [{ name: "Anita-Rao", email: "" }, ["name", "Please provide a valid username."]],
  [{ email: "", password: "" }, ["email", "Email field cannot be blank"]],
  [{ email: "anita" }, ["email", "Email entered is invalid. Please enter a valid Email ID."]],
  [{ mobile: "" }, ["mobile", "Please enter a mobile number."]],
  [
    { mobile: "900000000" },
    ["mobile", "Phone number entered is invalid. Please enter a valid phone number."],
  ],
  [{ password: "" }, ["password", "Password field cannot be blank"]],
])("of a new student with %j the form says %j", (entries, problem) => {
  expect(findProblem({ ...good, ...entries })).toEqual(problem);
});

test("a form of one field asks for that field", () => {
  expect(findProblem({ email: "" })).toEqual(["email", "Email field cannot be blank"]);
});
