import { html, nothing } from "lit-html";
import { icon } from "../../core/markup/icons";
import "./dropdown.css";

export interface Choice {
  nid: string;
  title: string;
}

interface Dropdown<T> {
  id: string;
  /** The class of the bar that shows what is chosen. */
  className: string;
  chosen: Choice;
  /** Stands above the choices. */
  heading?: string;
  choices: readonly T[];
  choose: (choice: T) => void;
  /** Runs in place of opening the choices. */
  refuse?: () => void;
}

/** A bar with what is chosen; open, it hangs the choices below itself. */
export function dropdown<T extends Choice>(list: Dropdown<T>) {
  const { id, className, chosen, heading, choices, choose, refuse } = list;
  const entry = (choice: T) => {
    const isChosen = choice.nid === chosen.nid;
    const pick = () => {
      closeDropdown();
      choose(choice);
    };
    return html`
      <button type="button" id=${choice.nid} class="choose_class_classes ${isChosen ? "Choose_class_selected" : ""}"
        aria-current=${isChosen ? "true" : nothing} @click=${pick}>
        ${choice.title}${isChosen ? icon("check") : nothing}
      </button>`;
  };
  const onTap = (event: Event) => {
    if (!refuse) return;
    event.preventDefault();
    refuse();
  };
  return html`
    <details id=${id} class="dropdown" @keydown=${({ key }: KeyboardEvent) => key === "Escape" && closeDropdown()}>
      <summary class=${className} @click=${onTap}><span class="active_group">${chosen.title}</span>${icon("chevron-down")}</summary>
      <div class="wrapper_for_scroll">${heading && html`<h2 class="soft">${heading}</h2>`}${choices.map(entry)}</div>
    </details>`;
}

/** Names the group in use. Where there is another one to change to, it is a drop-down. */
export function groupBanner(group: Choice, groups: readonly Choice[], choose: (nid: string) => void) {
  const id = "change_group_banner";
  if (group.title && groups.some(({ nid }) => nid !== group.nid)) {
    return dropdown({
      id,
      className: "group_banner",
      chosen: group,
      choices: groups,
      choose: ({ nid }) => choose(nid),
    });
  }
  return html`<div id=${id} ?hidden=${!group.title}><div class="group_banner"><span class="active_group">${group.title}</span></div></div>`;
}

/** True when one was open. */
export function closeDropdown(): boolean {
  const list = document.querySelector(".dropdown[open]");
  list?.removeAttribute("open");
  list?.querySelector("summary")?.focus();
  return list !== null;
}
