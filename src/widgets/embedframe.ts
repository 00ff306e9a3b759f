import { html, nothing } from "lit-html";

/** What a page of another site may do in its frame. Its links never lead the app's own page away. */
export const SITE_SANDBOX = "allow-scripts allow-same-origin allow-forms allow-modals";

/** A page of the web that plays by itself. Any other kind of address would run as a part of the app. */
export const embedFrame = (id: string, title: string, address: string) =>
  /^https?:\/\//i.test(address)
    ? html`<iframe id=${id} title=${title} sandbox=${SITE_SANDBOX} src=${address} allow="autoplay; fullscreen"></iframe>`
    : nothing;
