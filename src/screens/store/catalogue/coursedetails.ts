/*
 * Draws the page of one course and lets the student buy it in one of its versions. The key in
 * #chosen drives the validity line, the texts, the price, the bar's picture, the cart choice and
 * the callback request. A click on a version tab changes that key and calls the function that
 * renderPage returned, which draws the same template again. The course itself, the crash flag and
 * the starting version are read once from the controller's state when the view is made, so they
 * have to be set before it opens.
 */
import { html, nothing } from "lit-html";
import { keyed } from "lit-html/directives/keyed.js";
import { CONTROLLER } from "../../../core/controller";
import type { HeaderOptions } from "../../../shell/frame/header";
import { rupees } from "../money";
import { callButton, openCallBackForm } from "./callback";
import { CatalogueView, currentProduct } from "./catalogueview";
import {
  COURSE_COUNTS,
  cartBar,
  counts,
  productInfo,
  productPicture,
  section,
  subjectPicture,
  validLine,
} from "./parts.templates";
import { unlessFree } from "./product";
import {
  targetYearOf,
  VERSION_KEYS,
  VERSIONS,
  type VersionKey,
  validityOf,
  versionOf,
  versionPicture,
} from "./versions";

/** One course, with the price and the texts of the version that the student chooses. */
export class BuyNowProductdetailsView extends CatalogueView {
  readonly #course = currentProduct();
  readonly #isCrash = CONTROLLER.getVariable("coursetype") === "crash_course";
  /**
   * The course list stores this key just before it opens the page. Without a stored key, or with
   * an empty one, the page starts at "pc".
   */
  #chosen: VersionKey = CONTROLLER.getVariable("activesubtype") || "pc";

  protected override getHeader(): HeaderOptions {
    // #chosen is read at the click, so the request carries the version selected at that moment and
    // not the one the page opened with.
    const callback = () => openCallBackForm(this.life, "APP-RCBdetail", this.#course, this.#chosen);
    return { ...super.getHeader(), callback };
  }

  protected override renderContent(): void {
    const course = this.#course;
    // The year is taken from the pc version whichever tab is chosen, so it stays put while the
    // validity line changes. The "" of a crash course drops the paragraph.
    const year = this.#isCrash ? "" : targetYearOf(course.pc);
    // One button serves all versions because the choice is worked out inside the function. A
    // version the course lacks gives an empty list, while one priced "0" gives the message from
    // unlessFree.
    const button = this.cartButton(() => {
      const version = versionOf(course, this.#chosen);
      return version ? unlessFree(course.nid, version) : [];
    });
    // The key has to change before update() runs, since the template reads #chosen while it draws.
    const choose = (key: VersionKey) => {
      this.#chosen = key;
      update();
    };
    // The keyed block is rebuilt when the version object changes, so the elements that held one
    // version's texts aren't reused for another's.
    const update = this.renderPage(() => {
      const version = course[this.#chosen];
      // The bar is only hidden for a version that isn't sold, since its button remembers what has been added.
      return html`
        <div class="page lists cards above_bar">
          <div class="with_call">${productPicture(course, "bn_banner")}${callButton("APP-RCBdetail")}</div>
          <div>
            <h2>${course.title}</h2>
            ${validLine(validityOf(version, this.#isCrash))}
            ${year && html`<p class="soft">Target Year ${year}</p>`}
          </div>
          ${counts(course, COURSE_COUNTS)}
          ${course.subjects.length ? section("SUBJECTS", subjectsRow(course.subjects)) : nothing}
          ${section("SELECT VERSION", versionTabs(this.#chosen, choose))}
          ${version && keyed(version, productInfo(version))}
        </div>
        <div ?hidden=${!version}>
          ${cartBar(rupees(version?.price ?? ""), button, versionPicture(this.#chosen))}
        </div>`;
    });
  }

  override onBack(): void {
    CONTROLLER.loadView("BuyNowCourseList");
  }
}

const subjectsRow = (subjects: string[]) => html`
  <ul class="course_subjects">${subjects.map((title) => html`<li>${subjectPicture(title)}${title.toUpperCase()}</li>`)}</ul>`;

const versionTabs = (chosen: VersionKey, choose: (key: VersionKey) => void) => html`
  <div class="versions">
    ${VERSION_KEYS.map(
      (key) => html`
        <button type="button" aria-pressed=${key === chosen} @click=${() => choose(key)}>
          <img src=${versionPicture(key, key === chosen)} alt="" />${VERSIONS[key]}
        </button>`,
    )}
  </div>`;
