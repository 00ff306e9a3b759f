/** Milliseconds until the portal is asked again. */
export const RETRY_PAUSE = 5000;

/** Goes on after that many milliseconds. */
export function pause(milliseconds: number): Promise<void> {
  return new Promise((resume) => setTimeout(resume, milliseconds));
}
