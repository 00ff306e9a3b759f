import { html, render } from "lit-html";
import { install } from "..";
import { isBlocked, statusOf } from "../portal/accounts";

// The institute's sign-on site. It sends the student back to the app's start page, with what it knows of them.

const query = new URLSearchParams(location.search);
const start = new URL(query.get("cognito_dest") ?? "/html/index.html", location.href);
const isSignUp = location.pathname.endsWith("/register");
// The device is there whatever page its web view shows.
const device = window.device ?? install();
Object.assign(window, {
  handleBackClick: () =>
    isSignUp ? location.replace(`login${location.search}`) : device.phone.closeApplication(),
});

interface Student {
  uemail: string;
  upsid: string;
  umobile: string;
  username: string;
  first_name: string;
}

/** Who has filled in the form, or why the site refuses them. */
function studentOf({ email = "", password = "", mobile = "9000000000", name = "" }): Student | string {
  // It is the portal that has a status for such an address, so the site lets it through.
  if (isSignUp || statusOf(email)) {
    return { uemail: email, upsid: String(Date.now()), umobile: mobile, username: email, first_name: name };
  }
  const account = device.portal.accounts.named(email);
  if (account?.password !== password) return "E-mail address and password don't match.";
  if (isBlocked(account)) return "This account has been blocked.";
  return {
    uemail: account.email,
    upsid: account.uid,
    umobile: account.mobile,
    username: account.username,
    first_name: account.firstname,
  };
}

function submit(event: SubmitEvent) {
  event.preventDefault();
  const student = studentOf(Object.fromEntries(new FormData(event.currentTarget as HTMLFormElement)));
  if (typeof student === "string") return draw(student);
  for (const [key, value] of Object.entries(student)) start.searchParams.set(key, value);
  location.assign(start.href.replaceAll("+", "%20"));
}

const input = (name: string, label: string, type = "text", value = "") => html`
  <label>${label}<input name=${name} type=${type} value=${value} required /></label>`;

function draw(problem = "") {
  const email = input("email", "E-mail", "email", start.searchParams.get("username") ?? "");
  const signIn = html`
    <h1>Sign in</h1>
    ${email} ${input("password", "Password", "password")}
    <p role="alert">${problem}</p>
    <button>Sign in</button>
    <a href="register${location.search}">New here? Sign up</a>`;
  const signUp = html`
    <h1>Sign up</h1>
    ${input("name", "First name")} ${email} ${input("mobile", "Mobile number", "tel")}
    <button>Sign up</button>`;
  render(html`<form @submit=${submit}>${isSignUp ? signUp : signIn}</form>`, document.body);
}

draw();
