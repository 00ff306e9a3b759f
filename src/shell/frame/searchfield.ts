import { html } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import { icon } from "../../core/markup/icons";
import { closesOnBack } from "./back/back";

/** The header's search: its icon opens the field, which then takes the place of everything but "back". */
export const search_wrapper = () => html`
  <form id="search_wrapper" role="search" @submit=${onSearch}>
    <button type="button" id="search_icon" class="icon_button" aria-label="Search" @click=${onSearchClick}>
      ${icon("search")}
    </button>
    <input id="search_text" type="search" placeholder="Search" aria-label="Search" autocomplete="off" />
  </form>`;

const searchField = () => document.querySelector<HTMLInputElement>("#search_text");

function onSearchClick(): void {
  document.getElementById("header")?.classList.add("searching");
  searchField()?.focus();
}

function onSearch(event: Event): void {
  event.preventDefault();
  const field = searchField();
  const text = field?.value.trim();
  if (!text) return;
  // Takes the keyboard away.
  field?.blur();
  CONTROLLER.loadView("Search", text);
}

closesOnBack("search", () => {
  const open = document.querySelector("#header.searching");
  open?.classList.remove("searching");
  return open !== null;
});
