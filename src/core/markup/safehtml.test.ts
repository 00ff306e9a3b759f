import { html } from "lit-html";
import { expect, test } from "vitest";
import { device } from "../../../device/test";
import { safeHtml } from "./safehtml";
import { drawTemplate } from "./templates";

function draw(markup: string, profile: "text" | "content"): HTMLElement {
  const place = document.createElement("div");
  document.body.append(place);
  drawTemplate(html`${safeHtml(markup, profile)}`, place);
  return place.querySelector(".markup") ?? place;
}

const formula = "<math><semantics><mi>x</mi><annotation encoding='TeX'>x_0</annotation></semantics></math>";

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
  ["content", "<p class='block_user_dialog ui-widget-overlay'>A</p>", "<p>A</p>"],
  ["content", "<p class='hidden\tmultichoiceStack'>A</p>", '<p class="multichoiceStack">A</p>'],
  ["content", "<math class='sheet'><mi>x</mi></math>", "<math><mi>x</mi></math>"],
  ["content", "<math><mi>x</mi><p>A <b>word</b></p>", "<math><mi>x</mi></math><p>A <b>word</b></p>"],
  ["content", "<label for='back' popover>A</label>", "<label>A</label>"],
  ["content", "<b style='position:relative;top:2px'>A</b>", '<b style="position:relative;top:2px">A</b>'],
] as const)("%s: %s", (profile, markup, expected) => {
  expect(draw(markup, profile).innerHTML.replace(/<!--.*?-->/g, "")).toBe(expected);
});

test("a link opens in the device's browser, one within the portal with its full address", () => {
  for (const link of draw("<a href='https://example.com/a'>A</a><a href='/node/1'><b>B</b></a>", "text")
    .children) {
    (link.firstElementChild ?? link).dispatchEvent(
      new MouseEvent("click", { bubbles: true, cancelable: true }),
    );
  }
  expect(device.calls("openBrowser").map(({ values }) => values[0])).toEqual([
    "https://example.com/a",
    `${device.platform.getPortalDomain()}/node/1`,
  ]);
});

test.each([
  "position:fixed;inset:0;z-index:99999",
  "position:absolute;top:0;left:0;width:100vw;height:100vh",
  "margin-top:-500px;height:500px",
  "transform:scale(100)",
])("content with the style %s stays in its box", (style) => {
  const above = document.createElement("p");
  above.textContent = "The app's own";
  document.body.replaceChildren(above);
  draw(`Text<div style="${style}">Cover</div>`, "content");
  const { x, y } = above.getBoundingClientRect();
  expect(document.elementFromPoint(x + 5, y + 5)).toBe(above);
});

test.each([
  ["<a href='http://['>A</a>", 0],
  ["<a href=''>A</a>", 0],
  ["<area href='https://example.com'>", 1],
])("%s never takes the page away", (markup, opened) => {
  const tap = new MouseEvent("click", { bubbles: true, cancelable: true });
  draw(markup, "content").firstElementChild?.dispatchEvent(tap);
  expect([tap.defaultPrevented, device.calls("openBrowser").length]).toEqual([true, opened]);
});
