// The generic build has a twin in place of this file: src/generic/base/footer.ts.

import { html, nothing } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import { beginApproach } from "../../core/life/life";
import { type IconName, icon } from "../../core/markup/icons";
import { drawTemplate } from "../../core/markup/templates";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import { trackClick } from "../frame/analytics";
import { requireInternet } from "../frame/online";
import { reportStoreVisit } from "../frame/storevisit";
import { isLessons, type Landing, stepBack, visit, visits } from "./visits";

interface Tab {
  place: Landing;
  id: string;
  label: string;
  icon: IconName;
}

const TABS: Tab[] = [
  { place: "AllSubjects", id: "footer_learn", label: "Learn", icon: "learn" },
  { place: "AudioPrep", id: "footer_audioprep", label: "DuvuZodu", icon: "headphones" },
  { place: "TestCollection", id: "footer_test", label: "Test", icon: "test" },
  { place: "Planner", id: "footer_planner", label: "Planner", icon: "planner" },
  { place: "BuyNow", id: "footer_explore", label: "Explore", icon: "explore" },
];

const footer_menu = (active: Landing) => html`
  <nav id="footer_menu" class="places">
    ${TABS.map(
      (tab) => html`
        <button type="button" id=${tab.id} aria-current=${tab.place === active ? "page" : nothing}
          @click=${() => footerMethodClick(tab)}>${icon(tab.icon)}${tab.label}</button>`,
    )}
  </nav>`;

/** The height that the styles expect, in pixels. */
const USUAL_HEIGHT = 60;

/** Large text takes two lines, and what stands above the footer has to know. */
const heightWatch = new ResizeObserver((entries) => {
  for (const { target, contentRect } of entries) {
    const height = contentRect.height > USUAL_HEIGHT ? `${contentRect.height}px` : "";
    target.parentElement?.style.setProperty("--footer", height);
  }
});

/** Draws the tabs, which stay until a screen draws them again. Screens below the subjects belong to their tab. */
export function renderFooter(
  active: Landing = CONTROLLER.getVariable("audioPrep") ? "AudioPrep" : "AllSubjects",
): void {
  const footer = document.getElementById("footer_wrapper");
  if (!footer) return;
  drawTemplate(footer_menu(active), footer);
  footer.classList.remove("hidden");
  heightWatch.observe(footer);
}

/** For a screen that belongs to none of the tabs. */
export function hideFooter(): void {
  document.getElementById("footer_wrapper")?.classList.add("hidden");
}

function footerMethodClick({ place, label }: Tab): void {
  trackClick(`Navigation_Menu_${label}`, "Navigation Menu", label);
  visitLanding(place);
}

/** Goes to a place of the footer, unless the student is there. Back then leads through the places visited. */
function visitLanding(place: Landing): void {
  // The tests may be kept on the device; what opens them asks for the network only where they aren't.
  if (!isLessons(place) && place !== "TestCollection" && !requireInternet()) return;
  // In the audio lessons the subjects screen is another place.
  if (CONTROLLER.activeViewName === place && !CONTROLLER.getVariable("audioPrep")) return;
  openLanding(place, () => {
    if (visits.HISTORY.length) visits.HISTORY = visit(visits.HISTORY, place);
  });
}

/** The tests open only once their list has come; `onOpen` runs once a place does. */
export function openLanding(place: Landing, onOpen = () => {}): Promise<void> | undefined {
  if (place === "TestCollection") return loadTestCollections(onOpen);
  onOpen();
  showLanding(place);
  return undefined;
}

const loadTestCollections = guard("loadTestCollections", async (onOpen: () => void) => {
  const approach = beginApproach();
  const tests = await import("./testcollections");
  if (!approach.aborted) await tests.loadTestCollections(onOpen);
});

function showLanding(place: Landing): void {
  CONTROLLER.setVariable("audioPrep", place === "AudioPrep");
  if (place === "BuyNow") reportStoreVisit();
  // A classroom student who asks for the lessons is not sent on to the tests again.
  if (isLessons(place) && CONTROLLER.getVariable("showtestcollectionforclassroomgroup")) {
    CONTROLLER.setVariable("showtestcollectionforclassroomgroup", false);
  }
  if (place === "AudioPrep") CONTROLLER.loadView("AllSubjects", place);
  else CONTROLLER.loadView(place);
}

/** The subjects, in the mode in which the student has left them. */
export function openLessons(): void {
  openLanding(CONTROLLER.getVariable("audioPrep") ? "AudioPrep" : "AllSubjects");
}

/** Back on a landing screen walks the places visited before. */
export function leaveLanding(from: Landing): void {
  const courseid = CONTROLLER.getVariable("activecourseid");
  // The chapter that the forum was opened from.
  if (from === "AskAnExpert" && courseid) return CONTROLLER.loadView("Course", courseid);
  const { history, place } = stepBack(visits.HISTORY, from, platform.getNetworkState());
  visits.HISTORY = history;
  if (place) showLanding(place);
  else platform.closeApplication();
}
