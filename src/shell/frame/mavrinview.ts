import { scrollPage } from "../../core/dom/page";
import { View } from "../../core/view";
import { failsMeanwhile, failsWithin } from "../../native/guard";
import { handleBuyNowClick } from "./buynow";
import { checkNotifications, type HeaderOptions, renderHeader } from "./header";

/** Base of the app's screens: it draws the header and gives every screen the same order. `P` is what it is opened with. */
export abstract class MavrinView<P extends unknown[] = []> extends View {
  override render(...params: P): void | Promise<void> {
    // The page scrolls before anything is drawn, as that lays out all that has changed.
    scrollPage();
    this.renderHeader(...params);
    this.checkNotifications();
    const before = lastDrawn();
    const hasFailed = failsWithin(() => this.renderContent(...params));
    if (hasFailed) requireContent(before);
    this.setCustomStyles(...params);
    // The first screen has nothing to take the place of, and is waited for.
    if (before) divFadeIn();
  }

  getTitle(..._params: P): string {
    return "";
  }

  /** What the header shows beside the title. */
  protected getHeader(..._params: P): HeaderOptions {
    return {};
  }

  protected renderHeader(...params: P): void {
    renderHeader(this.getTitle(...params), this.getHeader(...params));
  }

  protected checkNotifications(): void {
    checkNotifications();
  }

  protected abstract renderContent(...params: P): void;

  protected setCustomStyles(..._params: P): void {}

  /** What a button to buy does on this screen. */
  handleBuyNowClick(): void {
    handleBuyNowClick();
  }

  async callTermsandConditions(milliseconds?: number): Promise<void> {
    const terms = await import("../../widgets/terms/termsandconditions");
    await terms.callTermsandConditions(milliseconds, this.life);
  }
}

/** For a screen that draws in its own time, and not within `render`. */
export async function drawContent(life: AbortSignal, draw: () => unknown): Promise<void> {
  const before = lastDrawn();
  const hasFailed = await failsMeanwhile(draw);
  if (hasFailed && !life.aborted) requireContent(before);
}

const lastDrawn = () => document.getElementById("content_wrapper")?.lastChild ?? undefined;

/** A screen stands with a part missing, but not on an empty page or on what the one before it has left. */
function requireContent(before: ChildNode | undefined): void {
  if ([before, undefined].includes(lastDrawn())) throw new Error("no content was drawn");
}

/** Lets the content of a new screen come into view. */
function divFadeIn(): void {
  const content = document.getElementById("content_wrapper");
  content?.classList.add("appear");
  content?.addEventListener("animationend", () => content.classList.remove("appear"), { once: true });
}
