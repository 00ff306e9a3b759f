/*
 * Two plain templates: a card of profile fields, where an empty value or the text "null" reads
 * N/A, and an empty area.
 */
import { html, nothing } from "lit-html";
import "./portalpages.css";

// For a build's own screens. None of ours draws them.

export const myprofile = ({ profile_image, ...fields }: Record<string, string | null>) => html`
  <main class="page narrow">
    ${profile_image ? html`<img class="profile_image" src=${profile_image} alt="" />` : nothing}
    <dl class="card">
      ${Object.entries(fields).map(
        ([key, value]) =>
          html`<dt class="soft">${key}</dt><dd>${value && value !== "null" ? value : "N/A"}</dd>`,
      )}
    </dl>
  </main>`;

/**
 * The element stays empty here; what fills it has to find it by its id, once drawn.
 */
export const leadership = () => html`<div id="gauge_area" class="page narrow"></div>`;
