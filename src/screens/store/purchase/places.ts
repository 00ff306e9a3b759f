import { allCountries } from "country-region-data";
import { html } from "lit-html";
import { drawTemplate } from "../../../core/markup/templates";
import { type Option, options, select } from "../fields";

export const NO_COUNTRY = "-1";
const HOME = "India";

const named = (name: string): Option => [name, name];

const COUNTRIES: Option[] = [[NO_COUNTRY, "Select Country"], ...allCountries.map(([name]) => named(name))];

function statesOf(country: string): Option[] {
  const [, , states = []] = allCountries.find(([name]) => name === country) ?? [];
  return [["", "Select State"], ...states.map(([name]) => named(name))];
}

/** A list of countries, and one of states that follows it. Drawn once: the states are refilled in place. */
export function countryAndState(countryId: string, stateId: string, state?: string) {
  const refill = (country: string) => {
    const states = document.getElementById(stateId);
    if (states) drawTemplate(html`${options(statesOf(country))}`, states);
  };
  return html`
    ${select(countryId, "Country", COUNTRIES, HOME, refill)}
    ${select(stateId, "State", statesOf(HOME), state)}`;
}
