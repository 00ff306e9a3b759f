import { client, platform } from "./bridge";

let errorsStopped = 0;
let freeStudent = () => client.closeProgressBar?.();

/** What a guard does when it has stopped an error, in place of merely closing the progress indicator. */
export function onFailure(run: () => void): void {
  freeStudent = run;
}

/** Runs it, and tells whether a guard has stopped an error meanwhile. */
export function failsWithin(run: () => void): boolean {
  const before = errorsStopped;
  run();
  return errorsStopped > before;
}

/** The same for what goes on after it has returned. */
export async function failsMeanwhile(run: () => unknown): Promise<boolean> {
  const before = errorsStopped;
  await run();
  return errorsStopped > before;
}

export function logError(intro: string, error: unknown): void {
  const text = intro + (error instanceof Error ? error.message : String(error));
  console.error(text, error);
  platform.logMessage?.(text);
}

/**
 * The function with its errors stopped at the edge, also those of a promise that it returns: they are logged,
 * the progress indicator closes, and the caller gets nothing.
 */
export function guard<This, Args extends unknown[], Result>(
  name: string,
  run: (this: This, ...args: Args) => Result,
): (this: This, ...args: Args) => Result | undefined {
  const fail = (error: unknown): undefined => {
    errorsStopped++;
    logError(`function : ${name}\n message:`, error);
    freeStudent();
  };
  return function (...args) {
    try {
      const result = run.apply(this, args);
      return result instanceof Promise ? (result.catch(fail) as Result) : result;
    } catch (error) {
      return fail(error);
    }
  };
}
