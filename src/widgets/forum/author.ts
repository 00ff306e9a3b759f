import { html } from "lit-html";
import { STATIC_SERVER } from "../../config/addresses";
import { time_ago } from "../../core/time/dates";
import "./posts.css";

/** The author's photo, else the initial. The initial also shows where the photo doesn't load. */
export function avatar({ username, profile_photo: photo }: { username: string; profile_photo?: string }) {
  const address = photo?.includes(STATIC_SERVER) ? photo : `${STATIC_SERVER}/${photo}`;
  const remove = (event: Event) => (event.target as Element).remove();
  return html`<span class="post_avatar" aria-hidden="true">
    ${[...username][0]?.toUpperCase()}${photo && html`<img src=${address} alt="" @error=${remove} />`}
  </span>`;
}

/** The time of a post in milliseconds; none where the portal has sent words in its place. */
export function postTime(seconds: string): number | undefined {
  return /^\d+$/.test(seconds) ? Number(seconds) * 1000 : undefined;
}

export function postAge(seconds: string): string {
  const time = postTime(seconds);
  return time === undefined ? seconds : time_ago(time);
}
