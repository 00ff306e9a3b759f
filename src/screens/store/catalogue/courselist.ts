/*
 * Lists the student's full or crash courses as cards, each with its own version switch. The store
 * answers through a callback: the courses are kept in #courses, the list is shown, and renderData
 * sorts them and draws the cards. A deep-linked course is then opened on top. Opening a course
 * stores the selected version for the detail page, so the student goes on with the version picked
 * here.
 */
import { html, nothing } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { showProgress } from "../../../core/life/progress";
import type { Products } from "../../../services/store/buynow";
import type { StoreProduct } from "../../../services/store/records";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { renderFooter } from "../../../shell/places/footer";
import { rupees } from "../money";
import { nothingHere } from "../storeview";
import { callButton, openCallBackForm } from "./callback";
import { ListView, openDetails, takeLinkedProduct } from "./catalogueview";
import { COURSE_COUNTS, counts, productPicture, validLine } from "./parts.templates";
import { type Order, sortProducts } from "./sorting";
import { targetYearOf, VERSION_KEYS, VERSIONS, type VersionKey, validityOf } from "./versions";

/** The full courses, or the crash courses, of the student's groups. */
export class BuyNowCourseListView extends ListView {
  readonly #isCrash = CONTROLLER.getVariable("coursetype") === "crash_course";
  #courses: StoreProduct[] = [];

  override getTitle(): string {
    return CONTROLLER.getVariable("coursetitle") ?? "";
  }

  protected override renderContent(): void {
    // An empty page stands first, because the courses may arrive only after this method has
    // returned.
    this.renderPage(() => html``);
    renderFooter("BuyNow");
    // The indicator is started here but released inside the reply, where "using" ends it even if
    // drawing throws. A "using" in this method would end it as soon as the request was sent.
    const loading = showProgress();
    const show = this.reply((courses: Products) => {
      using _loading = loading;
      // An empty array is truthy, so it counts as an answer and leads to "No Courses". Only a
      // missing result is shown as a failure.
      if (courses) this.setProductDetails(courses);
      else this.showFailure();
    });
    // Courses kept from elsewhere are used for crash courses alone and save the request. Full
    // courses are requested on every run.
    const fetched = CONTROLLER.getVariable("coursescontents");
    if (!this.#isCrash) this.store.getFullCourses(OBJECT_USER_GROUPS, show);
    else if (fetched) show(fetched);
    else this.store.getCrashCourses(OBJECT_USER_GROUPS, show);
  }

  override onBack(): void {
    // The kept courses are dropped on leaving, so a later visit doesn't take them for its own.
    CONTROLLER.setVariable("coursescontents", undefined);
    super.onBack();
  }

  protected override renderData(order: Order): void {
    const courses = sortProducts(this.#courses, order);
    // The versions are keyed by course object and live as long as one renderData run. Choosing on
    // one card leaves the others alone, but a new run, with another order for instance, puts every
    // card back to "pc".
    const chosen = new Map<StoreProduct, VersionKey>();
    const card = (course: StoreProduct) => {
      // Each redraw reads the version anew and builds fresh handlers around it, so open and
      // callBack pass on what the card currently shows.
      const version = chosen.get(course) ?? "pc";
      return courseCard(course, version, this.#isCrash, {
        choose: (key) => {
          chosen.set(course, key);
          update();
        },
        open: () => openCourse(course, version),
        callBack: () => openCallBackForm(this.life, "APP-RCBlisting", course, version),
      });
    };
    const update = this.renderPage(() =>
      courses.length ? html`<div class="page cards">${courses.map(card)}</div>` : nothingHere("No Courses"),
    );
  }

  private setProductDetails(courses: StoreProduct[]): void {
    // The field is filled before showList, as renderData takes its courses from it.
    this.#courses = courses;
    this.showList(courses.length > 0);
    const linked = takeLinkedProduct(courses);
    if (linked) openCourse(linked, "pc");
  }
}

function openCourse(course: StoreProduct, version: VersionKey): void {
  // The version has to be stored before the page opens, since the detail view reads it while it is
  // being constructed.
  CONTROLLER.setVariable("activesubtype", version);
  openDetails("BuyNowProductdetails", course);
}

interface CardActions {
  choose(key: VersionKey): void;
  open(): void;
  callBack(): void;
}

function courseCard(
  course: StoreProduct,
  chosen: VersionKey,
  isCrash: boolean,
  { choose, open, callBack }: CardActions,
) {
  const version = course[chosen];
  // Unlike on the detail page, the year here follows the version chosen on the card.
  const year = isCrash ? "" : targetYearOf(version);
  // A click on the card opens the course unless it landed in a button. Without this test the title
  // would open the course twice, and a version button would leave the list instead of switching.
  const openUnlessControl = ({ target }: Event) => (target as Element).closest("button") || open();
  return html`
    <article class="card product_card" @click=${openUnlessControl}>
      <header>
        ${productPicture(course, "thumbnail")}
        <div>
          <h2><button type="button" class="course_title" @click=${open}>${course.title}</button></h2>
          ${validLine(validityOf(version, isCrash))}
          ${year && html`<p class="soft">Target Year ${year}</p>`}
        </div>
      </header>
      ${counts(course, COURSE_COUNTS)}
      <div class="versions" role="group" aria-label="Version">
        ${VERSION_KEYS.map(
          (key) =>
            html`<button type="button" aria-pressed=${key === chosen} @click=${() => choose(key)}>${VERSIONS[key]}</button>`,
        )}
      </div>
      <footer>
        <strong class="price">${version?.price ? rupees(version.price, "") : nothing}</strong>
        <button type="button" class="button quiet call_back" @click=${callBack}>REQUEST A CALLBACK</button>
        ${callButton("APP-RCBlisting")}
      </footer>
    </article>`;
}
