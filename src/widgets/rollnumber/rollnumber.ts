/*
 * Asks for an application number and a confirmation page in a dialog, checks them, and sends them
 * to the portal. `file` and `error` hold the state, and each change to them is followed by `draw`,
 * which renders into the same `form` element. A successful submission updates the session user and
 * goes on to the thanks.
 */
import { html, render } from "lit-html";
import { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { button, closeButton, closeOpenDialog, openDialog } from "../../core/dialogs/box";
import { showProgress } from "../../core/life/progress";
import { makeAsyncTaskCall } from "../../core/portal";
import { platform } from "../../native";
import { OBJECT_USER_ID, updateSessionUser } from "../../session/session";
import { pickImage } from "../pictures";
import { rollNumberError } from "./rollnumberrule";

/**
 * Asks for the application number that gives access to `content`, such as "this test". The portal gets `status`
 * as 1 or 0.
 */
export function captureRollNumber(content: string, status = false): void {
  const form = document.createElement("div");
  form.className = "roll_number";
  // Ends when the dialog closes, so that a picture picked later is ignored.
  const life = new AbortController();
  let file = "";
  let error: string | undefined;

  // The input has no bound value, so what the student has typed outlasts each redraw.
  const draw = () =>
    render(
      html`
        <div class="field">
          <input id="roll_number" placeholder=" " autocomplete="off" aria-describedby="roll_number_error" />
          <label for="roll_number">Application Number</label>
        </div>
        <div class="admit_card">
          <p>Confirmation page<span class="soft">${file.split("/").at(-1) || "JPG, JPEG, PNG or PDF"}</span></p>
          <button type="button" class="button outlined" @click=${pick}>Upload</button>
        </div>
        <p class="error" id="roll_number_error" role="alert">${error}</p>
        ${button("Submit", submit)} ${button("Cancel", closeOpenDialog)}`,
      form,
    );

  const pick = () =>
    pickImage(life.signal, (path) => {
      file = path;
      draw();
    });

  // Called without a text, it clears the message of the last attempt.
  const fail = (text?: string) => {
    error = text;
    draw();
  };

  const submit = async () => {
    const number = form.querySelector("input")?.value.trim() ?? "";
    // The network is checked before the entries. "12345" with a file stops here with the message
    // about 10 or 12 characters; valid entries set `error` to undefined and go on.
    fail(platform.getNetworkState() ? rollNumberError(number, file) : INTERNET_ERROR);
    if (error) return;
    // `using` takes the progress away on every way out, also after a failed reply or a thrown
    // error.
    using _loading = showProgress();
    const query = {
      uid: OBJECT_USER_ID,
      rollno: number,
      auth: settings.AUTH_ENABLED,
      status: status ? 1 : 0,
    };
    const reply = await makeAsyncTaskCall("post", "/api/rollnumber", query, `file:${file}`);
    if (reply.status !== 200) return fail("Error submitting roll number. Please try after some time.");
    // Only after a reply of 200; a failure leaves the session user as it was and the form open to
    // try again.
    updateSessionUser({ rollno_status: "0" });
    rollNumberThankYou(content);
  };

  draw();
  const dialog = openDialog(html`<h2>Submit Application Number</h2>`, html`${form}`);
  dialog.addEventListener("dialogclose", () => life.abort());
}

export function rollNumberThankYou(content: string): void {
  // "this test" gets the plain thanks; "all tests" would add ", you will gain access to all tests
  // soon".
  const access = content === "this test" ? "" : `, you will gain access to ${content} soon`;
  openDialog(`Thank you for sharing the information${access}.`, closeButton);
}
