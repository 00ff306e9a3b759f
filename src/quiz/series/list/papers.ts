/*
 * Lists the question papers of a test and opens the chosen one as a book. renderContent reads the
 * test, pairs its languages with paper ids through papersOf, and draws the rows or a notice. The
 * portal is asked for the book itself only on a click, in openPaper, which needs the network.
 */
import { html } from "lit-html";
import { ERROR_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { refuse } from "../../../core/dialogs";
import { icon } from "../../../core/markup/icons";
import { notice } from "../../../core/markup/notice";
import type { Quiz } from "../../../services/catalogue/quiz";
import { failureNotice } from "../../../shell/frame/notloaded";
import { requireInternet } from "../../../shell/frame/online";
import { hideFooter } from "../../../shell/places/footer";
import { leadingRow } from "../../../widgets/lists/leadingrow";
import { readTest } from "../refusal";
import { TestsView } from "../testsview";

interface Paper {
  lang: string;
  bookid: string;
}

/** The papers of a test that the student has missed, one for each language. */
export class QuestionPapersView extends TestsView<[quizid: string]> {
  override getTitle(): string {
    return "Question Papers";
  }

  protected override renderContent(quizid: string): void {
    const test = readTest(quizid);
    const papers = test ? papersOf(test, CONTROLLER.getService("Settings").getAllLanguages().lang) : [];
    const list = questionpapers(papers, ({ bookid }) => openPaper(bookid, quizid));
    // A test that can't be read gets a notice with a callback that renders again; one that was
    // read but has no papers gets a plain notice.
    const none = test
      ? notice("test", "No Question Papers")
      : failureNotice(() => this.renderContent(quizid));
    this.renderTemplate(papers.length ? list : none, "content_wrapper");
    hideFooter();
  }

  override onBack(): void {
    CONTROLLER.loadView(CONTROLLER.origin.from === "Planner" ? "Planner" : "TestSeries");
  }
}

/**
 * Languages without a paper are dropped. With language ["1", "2"] and a paper for "2" alone, the
 * result is one entry, and its row is numbered 1.
 */
export function papersOf(test: Quiz, languages: readonly { tid: string; name: string }[]): Paper[] {
  return test.language.flatMap((tid) => {
    const bookid = test.question_papers[tid];
    // A paper stays listed even if the settings don't know its language.
    const lang = languages.find((language) => language.tid === tid)?.name ?? "another language";
    return bookid ? { lang, bookid } : [];
  });
}

function openPaper(bookid: string, quizid: string): void {
  if (!requireInternet()) return;
  const book = CONTROLLER.getService("Resource").findOnPortal(bookid);
  if (!book) return void refuse(ERROR_MESSAGE);
  // quizid comes after the spread, so it replaces any field of that name in the book.
  CONTROLLER.loadView("BookItem", { ...book, quizid, updateVideoViewHistory: "false" });
}

const questionpapers = (papers: Paper[], open: (paper: Paper) => void) => html`
  <main id="questionpapers-container" class="page lists">
    <ul class="list columns">
      ${papers.map(
        (paper, place) => html`
          <li class="row questionpaper-wrapper">
            ${leadingRow({ sign: icon("document"), title: `${place + 1}. Question Paper in ${paper.lang}` }, () => open(paper))}
          </li>`,
      )}
    </ul>
  </main>`;
