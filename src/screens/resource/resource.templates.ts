/*
 * Draws the card that offers two ways on after a video, asking an expert or taking a test. The
 * caller supplies both actions, while closing is handled here.
 */
import { html } from "lit-html";
import { iconButton } from "../../core/markup/icons";

export const askanexpertandtaketest = (ask: () => void, test: () => void) => html`
  <section id="video_interest_wrapper" class="card">
    <div>
      <h2>Found the video interesting? Here’s what you can do next</h2>
      <p>
        To clarify Doubts
        <button type="button" id="clarify_doubts_btn" class="button outlined" @click=${ask}>ASK AN EXPERT</button>
      </p>
      <p>
        To See how well you have learn
        <button type="button" id="take_test_btn" class="button accent" @click=${test}>TAKE TEST</button>
      </p>
    </div>
    ${iconButton("video_interest_close", "close", "Close", removePrompt)}
  </section>`;

/**
 * Finds the card by its id, so one card at a time is assumed. A second call finds nothing and does
 * nothing.
 */
function removePrompt(): void {
  document.getElementById("video_interest_wrapper")?.remove();
}
