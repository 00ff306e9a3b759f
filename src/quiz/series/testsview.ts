import { showProgress } from "../../core/life/progress";
import type { HeaderOptions } from "../../shell/frame/header";
import { MavrinView } from "../../shell/frame/mavrinview";
import "./tests.css";

/** Base of the screens that list tests or tell of one. */
export abstract class TestsView<P extends unknown[] = []> extends MavrinView<P> {
  #newest = 0;

  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: false };
  }

  /** Works like `reply`, and also does nothing once the student has asked for something else in its place. */
  protected newestReply<A extends unknown[]>(run: (...answer: A) => void): (...answer: A) => void {
    const turn = ++this.#newest;
    return this.reply((...answer) => turn === this.#newest && run(...answer));
  }

  /** The same behind the progress indicator. */
  protected awaitedReply<A extends unknown[]>(run: (...answer: A) => void): (...answer: A) => void {
    const loading = showProgress();
    const reply = this.newestReply(run);
    return (...answer) => {
      using _loading = loading;
      reply(...answer);
    };
  }
}
