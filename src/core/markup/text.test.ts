/*
 * Checks the text helpers by their results, and the links also by a click, whose call to the
 * native side the test device records.
 */
import { render } from "lit-html";
import { expect, test } from "vitest";
import { device } from "../../../device/test";
import {
  capitalizeFirstLetterAllWords,
  extractQueryParam,
  getNumberFormat,
  replaceURLWithHTMLLinks,
} from "./text";

test("numbers are grouped as in India", () => {
  // The last three digits form a group, those before them pairs: 12345678 becomes 1,23,45,678.
  expect(["999", 1000, "100000", 12345678].map(getNumberFormat)).toEqual([
    "999",
    "1,000",
    "1,00,000",
    "1,23,45,678",
  ]);
});

test("every word gets its capital", () => {
  expect(capitalizeFirstLetterAllWords("full  time course")).toBe("Full  Time Course");
});

test("addresses in a text become links to the device's browser, and the text stays text", () => {
  const text = "<b>See</b> HTTPS://a.example/x?y=1&z=2, or http://b.example.";
  const body = document.createElement("p");
  render(replaceURLWithHTMLLinks(text), body);
  const links = [...body.querySelectorAll("a")];
  // Equal text shows that the tags were escaped, not drawn.
  expect(body.textContent).toBe(text);
  // The comma and the full stop after the addresses stay outside the links.
  expect(links.map((link) => link.textContent)).toEqual(["HTTPS://a.example/x?y=1&z=2", "http://b.example"]);
  links[1].click();
  expect(device.calls("openBrowser")).toMatchObject([{ values: ["http://b.example"] }]);
});

// An encoded @ is decoded, a lone percent sign survives, and the part after # is cut off.
test.each([
  ["index.html?uemail=a+b%40x.example&email=c#top", { uemail: "a+b@x.example", email: "c" }],
  ["index.html?ftl=true&name=50%", { ftl: "true", name: "50%" }],
  ["index.html", {}],
])("query of %s", (url, query) => expect(extractQueryParam(url)).toEqual(query));
