/*
 * Draws markup through `safeHtml` into a real page and checks what is left of it, then clicks
 * links to see where they lead. Importing the module also registers its click listener on the
 * document, which the link test relies on.
 */
import { html } from "lit-html";
import { expect, test } from "vitest";
import { device } from "../../device/test";
import { safeHtml } from "./safehtml";
import { drawTemplate } from "./templates";

/**
 * The element must hang in the document, or a click inside it would never bubble up to the
 * listener there.
 */
function draw(markup: string, profile: "text" | "content"): HTMLElement {
  const place = document.createElement("div");
  document.body.append(place);
  drawTemplate(html`${safeHtml(markup, profile)}`, place);
  return place;
}

const formula = "<math><semantics><mi>x</mi><annotation encoding='TeX'>x_0</annotation></semantics></math>";

// A tag that isn't allowed usually leaves its text behind, as "Title" and "Name" show. Script,
// style, iframe and the annotation of a formula go together with their contents.
test.each([
  ["text", "<b>Both</b><br>H<sub>2</sub>O", "<b>Both</b><br>H<sub>2</sub>O"],
  ["text", "<h1 style='position:fixed'>Title</h1><img src=x onerror=alert()>", "Title"],
  [
    "content",
    "<table><tbody><tr><td>1</td></tr></tbody></table>",
    "<table><tbody><tr><td>1</td></tr></tbody></table>",
  ],
  ["content", `<ul><li>${formula}</li></ul>`, "<ul><li><math><mi>x</mi></math></li></ul>"],
  ["content", "<img id='wrapper' src='a.png' onload='alert()'>", '<img src="a.png">'],
  ["content", "<script>alert()</script><style>p{}</style><iframe src='//x'></iframe>Rest", "Rest"],
  ["content", "<form action='//x'><input name='a'>Name</form>", "Name"],
  ["content", "<a href='javascript:alert()'>Prize</a>", "<a>Prize</a>"],
] as const)("%s: %s", (profile, markup, expected) => {
  // lit-html leaves comment nodes as markers around what it draws; they are no part of the result.
  expect(draw(markup, profile).innerHTML.replace(/<!--.*?-->/g, "")).toBe(expected);
});

test("a link opens in the device's browser, one within the portal with its full address", () => {
  for (const link of draw("<a href='https://example.com/a'>A</a><a href='/node/1'><b>B</b></a>", "text")
    .children) {
    // The second click starts at the `<b>` inside its link, so the listener has to search upwards
    // for the `a`. The event must bubble to get there, and be cancelable for `preventDefault` to
    // take effect.
    (link.firstElementChild ?? link).dispatchEvent(
      new MouseEvent("click", { bubbles: true, cancelable: true }),
    );
  }
  expect(device.calls("openBrowser").map(({ values }) => values[0])).toEqual([
    "https://example.com/a",
    `${device.platform.getPortalDomain()}/node/1`,
  ]);
});
