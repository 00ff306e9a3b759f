/*
 * Draws the frame's two controls into a given element: a select with the samples of all areas, and
 * a checkbox for each switch. The current values are the app's settings overlaid with what the
 * frame has stored. A choice is reported through the two actions, and the caller draws again to
 * show the new state.
 */
import { html, render } from "lit-html";
import { live } from "lit-html/directives/live.js";
import { settings } from "../../src/config/settings";
import { pieces } from "../pieces";
import { areas } from "../screens";
import { readSwitches, setSwitch } from "./switches";

/** Settings that are switches although they hold a text: the text for on. */
const TEXTS: Partial<Record<string, string>> = { FORUM_MODE: "QRC" };

interface Actions {
  showScreen(key: string): void;
  onSwitch(): void;
}

/** The frame's list of all screens and of what they share, and of all switches among the settings. */
export function drawChoices(place: HTMLElement, actions: Actions) {
  render(html`${screenList(actions)}${switchList(actions)}`, place);
}

/**
 * After a choice the select holds that screen's key, while the template still says "". live
 * compares with the element itself, so the next drawing returns it to the prompt and the same
 * screen can be chosen again. An option has no value of its own, so its text is the key.
 */
const screenList = ({ showScreen }: Actions) => html`
  <select aria-label="Screen" .value=${live("")} @change=${({ target }: Event) => showScreen((target as HTMLSelectElement).value)}>
    <option value="" hidden>Open a screen</option>
    ${Object.entries({ ...areas, ...pieces }).map(
      ([area, samples]) =>
        html`<optgroup label=${area}>${Object.keys(samples).map((key) => html`<option>${key}</option>`)}</optgroup>`,
    )}
  </select>`;

function switchList({ onSwitch }: Actions) {
  // Stored switches come last and win over the settings.
  const boxes = Object.entries({ ...settings, ...readSwitches() })
    .filter(([name, value]) => typeof value === "boolean" || name in TEXTS)
    .sort(([a], [b]) => a.localeCompare(b))
    .map(([name, value]) => {
      // A switch is on at exactly this value. FORUM_MODE goes from "QRC" to "", and from any other
      // text to "QRC"; a plain one alternates between true and false.
      const on = TEXTS[name] ?? true;
      const turn = () => {
        setSwitch(name, value !== on ? on : on === true ? false : "");
        // Comes after the storing, so that a page started by it reads the new value.
        onSwitch();
      };
      return html`
        <label><input type="checkbox" .checked=${live(value === on)} @change=${turn}>${name}${on !== true ? ` "${on}"` : ""}</label>`;
    });
  return html`<details><summary>Switches</summary><div>${boxes}</div></details>`;
}
