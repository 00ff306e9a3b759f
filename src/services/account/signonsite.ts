import { SITE_SILENT } from "../../config/messages";
import { settings } from "../../config/settings";
import { fromJson, id, optional, record, type Shaped } from "../../core/shape";

/** Milliseconds that the sign-on site has for an answer. */
const SITE_PATIENCE = 8000;

/** A request with the institute's account, which only the page can send: the native side takes no headers. */
export async function askSignOnSite(
  url: string,
  body: object,
): Promise<{ ok: boolean; answer: SignOnAnswer }> {
  const account = `${settings.SSO_AUTHORIZATION_USERNAME}:${settings.SSO_AUTHORIZATION_PASSWORD}`;
  const headers = { "Content-Type": "application/json", Authorization: `Basic ${btoa(account)}` };
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), SITE_PATIENCE);
  try {
    const response = await fetch(url, {
      method: "POST",
      headers,
      body: JSON.stringify(body),
      signal: limit.signal,
    });
    return { ok: response.ok, answer: fromJson(await response.text(), SignOnAnswer) ?? {} };
  } catch {
    return { ok: false, answer: limit.signal.aborted ? { message: SITE_SILENT } : {} };
  } finally {
    clearTimeout(timer);
  }
}

type SignOnAnswer = Shaped<typeof SignOnAnswer>;
const SignOnAnswer = record({ message: optional(id), url: optional(id) });

/** The student can then sign in there with another account. */
export function endSignOnSession(username: string) {
  return askSignOnSite(`${settings.SSO_DOMAIN}/api/cognitologout`, { username });
}
