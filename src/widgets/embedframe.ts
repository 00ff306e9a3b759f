import { html, nothing } from "lit-html";

/** A page of the web that plays by itself. Any other kind of address would run as a part of the app. */
export const embedFrame = (id: string, title: string, address: string) =>
  /^https?:\/\//i.test(address)
    ? html`<iframe id=${id} title=${title} src=${address} allow="autoplay; fullscreen"></iframe>`
    : nothing;
