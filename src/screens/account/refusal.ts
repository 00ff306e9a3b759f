import { ERROR_MESSAGE } from "../../config/messages";
import type { Answer } from "../../services/account/account";

/** What the student reads, unless the portal has agreed. */
export function refusalOf(answer: Answer<unknown> | string): string | undefined {
  if (typeof answer === "string") return answer;
  if (answer.status === 200) return undefined;
  return typeof answer.data === "string" ? answer.data : ERROR_MESSAGE;
}
