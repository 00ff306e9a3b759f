import { html } from "lit-html";
import { expect, onTestFinished, test } from "vitest";
import { drawTemplate } from "../markup/templates";
import { setInert } from "./inert";

/** Makes the browser that of an old phone, which knows neither the property nor what the attribute means. */
function forgetInert() {
  const own = Object.getOwnPropertyDescriptor(HTMLElement.prototype, "inert") ?? {};
  Reflect.deleteProperty(HTMLElement.prototype, "inert");
  onTestFinished(() => void Object.defineProperty(HTMLElement.prototype, "inert", own));
}

test("on an old phone what is covered is not read out, and the focus goes round it", () => {
  forgetInert();
  const page = html`<main><button>Covered</button></main><button>First</button><button>Last</button>`;
  drawTemplate(page, document.body);
  const main = document.querySelector("main") as HTMLElement;
  const [covered, first, last] = document.querySelectorAll("button");
  // This browser would refuse the focus by itself, so its arrival is told by hand.
  const arriveFrom = (relatedTarget?: Element) => {
    covered?.dispatchEvent(new FocusEvent("focusin", { bubbles: true, relatedTarget }));
    return document.activeElement;
  };

  setInert(main, true);
  expect(main.ariaHidden).toBe("true");
  expect(arriveFrom(last)).toBe(first);
  expect(arriveFrom(first)).toBe(last);

  setInert(main, false);
  covered?.focus();
  expect(main.ariaHidden).toBeNull();
  expect(document.activeElement).toBe(covered);
});
