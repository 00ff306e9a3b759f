/*
 * Shows a webinar with its dates and its description, which is markup and may hold the link to
 * join. Clicks inside the card are caught in one place and links are opened through
 * openWebAddress, so that they do not replace the app's own page.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { safeHtml } from "../../../core/markup/safehtml";
import { facts } from "../../../quiz/series/list/card.templates";
import { TestsView } from "../../../quiz/series/testsview";
import { hideFooter } from "../../../shell/places/footer";
import { openWebAddress, withScheme } from "../../../widgets/weblinks";
import { backStrip } from "./backstrip";

interface Webinar {
  title: string;
  start: string;
  end: string;
  /** Markup, with the link to join. */
  description: string;
}

export class PlannerWebinarView extends TestsView<[webinar: Webinar]> {
  override getTitle({ title }: Webinar): string {
    return title;
  }

  protected override renderContent(webinar: Webinar): void {
    this.renderTemplate(planner_webinar(webinar), "content_wrapper");
    hideFooter();
  }

  override onBack(): void {
    CONTROLLER.loadView("Planner");
  }
}

/**
 * One listener on the card serves the links in the description, which comes as a string and cannot
 * carry handlers of its own. The search goes upwards, as the click may land on an element inside
 * the link, such as bold text.
 */
function openWebinar(event: Event): void {
  const link = (event.target as Element).closest("a");
  if (!link) return;
  event.preventDefault();
  // Takes the address as written. The link's href property would resolve one without a scheme
  // against the app's own address before withScheme could see it.
  const address = link.getAttribute("href");
  if (address) openWebAddress(withScheme(address));
}

const planner_webinar = ({ start, end, description }: Webinar) => html`
  <main class="page narrow">
    ${backStrip()}
    <article class="card test_card webinar_dialog" @click=${openWebinar}>
      ${facts({ "Start Date :": start, "End Date :": end })} ${safeHtml(description, "content")}
    </article>
  </main>`;
