/*
 * Asks in a panel where a question comes from and hands the answer to `goOn`. Picks and typed text
 * go straight into olderForumState, so they are offered again next time, even if the panel was
 * closed without Done. Done checks them and either redraws with the error or closes the panel and
 * goes on.
 */
import { html, render } from "lit-html";
import { closeLayer } from "../../../core/dialogs";
import { withValue } from "../../../core/dom/handlers";
import { OTHER_BOOKS, SOURCES, sourceError } from "../../../services/forum/source";
import { openPanel } from "../../../widgets/forum/panel";
import { olderForumState } from "../state";

export type Source = typeof olderForumState.source;

/** Asks where the question is from, and goes on only with an answer. */
export function selectSourceOfQuestion(life: AbortSignal, goOn: (source: Source) => void): void {
  // While one panel is open a further call ends here, and its `goOn` is never called.
  if (document.querySelector(".select_source")) return;
  const panel = openPanel(life, "Source Of Question", "sheet select_source");
  const chosen = olderForumState.source;

  const choose = (source: string) => {
    chosen.source = source;
    // The typed title belongs to OTHER_BOOKS alone; any other pick wipes it, so it can't be sent
    // along with the wrong source.
    if (source !== OTHER_BOOKS) chosen.other_source = "";
    draw();
  };
  const note = withValue((typed) => {
    chosen.other_source = typed;
  });
  const done = () => {
    const error = sourceError(chosen.source, chosen.other_source);
    if (error) return draw(error);
    closeLayer(panel);
    // A copy, since `chosen` is the shared state and a later pick would otherwise change this
    // answer too.
    goOn({ ...chosen });
  };
  const option = ([value, label]: [string, string]) => html`
    <label class="choice">
      <input type="radio" name="select_source" ?checked=${value === chosen.source} @change=${() => choose(value)} />${label}
    </label>`;
  const otherSource = () => html`
    <input class="post_text" placeholder="Enter other source" aria-label="Enter other source" maxlength="150"
      .value=${chosen.other_source} @input=${note} />`;

  // Called without an error, as after a pick, it also removes the message left by an earlier Done.
  function draw(error = ""): void {
    const content = html`
      <div class="panel_choices">
        <h2>Source Of Question</h2>
        ${SOURCES.map(option)} ${chosen.source === OTHER_BOOKS ? otherSource() : ""}
        ${error && html`<p class="error" role="alert">${error}</p>`}
        <button type="button" class="button accent" @click=${done}>Done</button>
      </div>`;
    render(content, panel);
  }
  draw();
}
