import { endProgress, showProgress } from "../../../core/life/progress";
import type { Quiz } from "../../../services/catalogue/quiz";

/** A test on its way through the gates. */
export interface Start {
  /** The test as it was listed, until a gate has read its record. */
  test: Quiz;
  /** The version that was listed, which is the one that its package must have. */
  readonly changed: string;
  readonly collection: string;
  readonly groups: readonly string[];
  /** The life of the screen with the start button. */
  readonly life: AbortSignal;
  /** Ends once the student does something else. */
  readonly approach: AbortSignal;
}

/** True lets the start go on. A gate that stops it has told the student why. */
export type Gate = (start: Start) => boolean | Promise<boolean>;

/**
 * Resolves with the answer that `open` is given, or with false when its dialog closes without one. The start's progress
 * indicator makes way for the question.
 */
export async function askStudent(
  approach: AbortSignal,
  open: (goOn: () => void) => Element | null,
): Promise<boolean> {
  endProgress();
  const goesOn = await new Promise<boolean>((answer) => {
    // A button closes its dialog first, and answers then.
    open(() => answer(true))?.addEventListener("dialogclose", () => queueMicrotask(() => answer(false)));
  });
  if (goesOn) showProgress("Loading...", approach);
  return goesOn;
}
