import { html, nothing, type TemplateResult } from "lit-html";
import { keyed } from "lit-html/directives/keyed.js";
import { APP_USER_CLASSES } from "../../../config/classes";
import type { UserInfo } from "../../../services/account/user";
import { field, frame } from "../../../widgets/form/fields";
import { choice, type Option, phoneField, select, termsBox } from "../fields";
import { dobForInput, KNOW_ABT_DORVIK } from "./enrollmentrules";
import { countryAndState } from "./places";

type User = Partial<UserInfo>;

/** The portal knows these by their places in the list; "0" is none. */
const numbered = (none: string, texts: string[]) =>
  [none, ...texts].map((text, place): Option => [String(place), text]);
const PACKAGES = numbered("Package Applied For", ['10.1" Tablet + SD Cards', "SD Cards", "Online"]);
const classes = (none: string) =>
  numbered(
    none,
    APP_USER_CLASSES.classes.map(({ title }) => title),
  );

const panel = (title: string, content: TemplateResult) => html`
  <details class="card"><summary>${title}</summary><div class="panel">${content}</div></details>`;

const textArea = (id: string, label: string, value = "") =>
  frame(
    id,
    label,
    html`<textarea id=${id} name=${id} rows="2" placeholder=${label} .value=${value}></textarea>`,
  );

const personalDetails = (user: User) => html`
  ${field({ id: "student_name", label: "First Name*", value: user.firstname })}
  ${field({ id: "last_name", label: "Last Name", value: user.lastname })}
  ${field({ id: "email", label: "Student’s Email", value: user.email, keyboard: "email" })}
  ${phoneField("student_phone_no", "Student’s Mobile*", user.mobile)}
  ${field({ id: "father_name", label: `Father${user.father_name ? "" : "’s"}/Guardian’s Name`, value: user.father_name })}
  ${phoneField("father_phone_no", "Father’s/Guardian’s Mobile", user.parent_contactno)}
  ${field({ id: "parent_email", label: "Father’s/Guardian’s email ID", value: user.parent_email, keyboard: "email" })}
  ${frame(
    "student_dob",
    "Date of Birth (DD-MM-YYYY)*",
    html`<input type="date" id="student_dob" name="student_dob" min="1977-01-01" max="2030-12-31" .value=${dobForInput(user.dob)} />`,
  )}
  <div class="choices" role="radiogroup" aria-label="Gender">
    ${["Male", "Female", "Others"].map((label) => {
      const gender = label.toLowerCase();
      return choice("radio", "student_gender", gender, label, gender === (user.gender || "male"));
    })}
  </div>`;

const permanentAddress = (user: User) => html`
  ${textArea("address_1", "Address-Line 1", user.address_1)}
  ${textArea("per_address_1", "Address-Line 2", user.permanent_address_1)}
  ${countryAndState("permanent_country", "state_1", user.state_1)}
  ${field({ id: "city_1", label: "City", value: user.city_1 })}
  ${field({ id: "pincode_1", label: "Pin", value: user.pincode_1, keyboard: "tel", maxlength: 6 })}`;

const correspondenceAddress = (user: User) => html`
  ${textArea("address_2", "Address-Line 1", user.address_2)}
  ${textArea("cor_address_2", "Address-Line 2", user.cor_address_2)}
  ${countryAndState("corresp_country", "state_2", user.state_2)}
  ${field({ id: "city_2", label: "City", value: user.city_2 })}
  ${field({ id: "pincode_2", label: "Pin", value: user.pincode_2 })}`;

export interface Education {
  /** The class's place in the list. */
  studentClass: string;
  courses: string[];
  chooseClass(place: string): void;
  chooseStream(title: string): void;
}

function streamRow({ studentClass, chooseStream }: Education) {
  const streams = APP_USER_CLASSES.classes[Number(studentClass) - 1]?.streams;
  if (!streams) return nothing;
  const all: Option[] = [["", "Select"], ...streams.map(({ title }): Option => [title, title])];
  return keyed(studentClass, select("user_stream", "Stream", all, "", chooseStream));
}

function educationDetails(user: User, education: Education) {
  const heardOf = user.know_abt_dorvik?.split(",") ?? [];
  return html`
    ${field({ id: "school_name", label: "School / College Name", value: user.school_name })}
    <h3>STUDENT’S STREAM</h3>
    ${select("student_class", "Student Class", classes("Class"), user.student_class, education.chooseClass)}
    ${streamRow(education)}
    <h3>Course Applied For</h3>
    <ul class="bulleted">${education.courses.map((title) => html`<li>${title}</li>`)}</ul>
    <h3>HOW DID YOU COME TO KNOW ABOUT DORVIK?</h3>
    <div class="choices wide">
      ${Object.entries(KNOW_ABT_DORVIK).map(([id, label]) => choice("checkbox", `knw_abt_${id}`, id, label, heardOf.includes(id)))}
    </div>`;
}

/** The part of the form that no choice changes. */
export const enrollmentHead = (user: User) => html`
  <h2>PLEASE PROVIDE ADDITIONAL INFORMATION TO COMPLETE ENROLLMENT</h2>
  ${select("package", "Package", PACKAGES, user.package)}
  ${select("class_category", "Class Category", classes("Student Class Category"), user.class_category)}
  ${panel("PERSONAL DETAILS", personalDetails(user))}
  ${panel("PERMANENT ADDRESS", permanentAddress(user))}
  ${panel("CORRESPONDENCE ADDRESS", correspondenceAddress(user))}`;

export const enrollmentFoot = (user: User, education: Education) => html`
  ${panel("EDUCATION DETAILS", educationDetails(user, education))}
  <p class="soft">Mandatory fields are marked with asterisk (<span class="txt_required">*</span>)</p>
  ${termsBox()}
  <div class="bottom_bar"><button class="button accent">COMPLETE ENROLLMENT</button></div>`;
