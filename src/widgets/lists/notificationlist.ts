import { html, nothing, type TemplateResult } from "lit-html";
import { ref } from "lit-html/directives/ref.js";
import { type IconName, icon } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import { safeHtml } from "../../core/markup/safehtml";
import { drawTemplate } from "../../core/markup/templates";
import { time_ago } from "../../core/time/dates";
import type { ListedNotification } from "../../services/account/notifications";
import { readMore, watchLength } from "./readmore";
import "./notificationlist.css";

interface ListOptions<T> {
  /** The words after "No New ", when there are none. */
  titletext: string;
  /** A tap anywhere on one of the kind "action". */
  open: (notification: T) => void;
  /** Where only some of that kind lead anywhere. */
  opens?: (notification: T) => boolean;
  /** A tap on a link in any other. The page never follows it. */
  openLink: (address: string) => void;
  sign?: (notification: T) => IconName | undefined;
}

/** More than a window holds. A few years bring thousands, which a slow phone would draw for many seconds. */
const AT_ONCE = 50;

/** The first ones, and those up to `opened`, from which the student comes back. The others come while they scroll. */
export function notifications<T extends ListedNotification>(
  all: readonly T[],
  options: ListOptions<T>,
  opened?: string,
): TemplateResult {
  if (!all.length) return notice("bell", `No New ${options.titletext}`);
  const list = document.createElement("ul");
  list.className = "page lists cards notifications";
  const further = [...all];
  const drawNext = (count: number) => {
    const cards = further.splice(0, count).map((entry) => card(entry, options));
    drawTemplate(html`${cards}`, list, false);
    const last = list.lastElementChild;
    if (last && further.length) watch.observe(last);
  };
  const watch = new IntersectionObserver((sights) => {
    if (!sights.some(({ isIntersecting }) => isIntersecting)) return;
    watch.disconnect();
    drawNext(AT_ONCE);
  });
  drawNext(all.findIndex(({ nid }) => nid === opened) + 1 + AT_ONCE);
  return html`${list}`;
}

function card<T extends ListedNotification>(entry: T, { open, opens, openLink, sign }: ListOptions<T>) {
  const isAction = entry.c_type === "action" && opens?.(entry) !== false;
  const drawing = sign?.(entry);
  const onTap = (event: Event) => {
    const link = (event.target as Element).closest("[href]");
    if (link) event.preventDefault();
    if (isAction) open(entry);
    else if (link) openLink(link.getAttribute("href") ?? "");
  };
  return html`
    <li class="card notifications_wrapper" id=${entry.nid} @click=${onTap}>
      <h2>
        ${isAction ? html`<button type="button">${entry.title}${icon("chevron-right")}</button>` : entry.title}
      </h2>
      ${entry.description.trim() ? excerpt(entry.description) : nothing}
      <footer class="soft">
        ${drawing ? icon(drawing) : nothing}<span>${time_ago(Number(entry.created) * 1000)}</span>
        ${readMore()}
      </footer>
    </li>`;
}

const excerpt = (description: string) =>
  html`<div class="excerpt" ${ref(watchLength)}>${safeHtml(description, "content")}</div>`;
