import { html } from "lit-html";
import { DEFAULT_SUB_COLOR, DEFAULT_SUB_IMG, SUBJECT_COLORS_MAP } from "../../../config/subjects";

/** A subject's drawing on its colour; the institute's logo for one without a colour of its own. */
export function subjectPicture({ nid, title }: { nid: string; title: string }) {
  const colour = SUBJECT_COLORS_MAP[nid];
  return html`
    <span class="picture panel_odd" style="background-color: ${colour ?? DEFAULT_SUB_COLOR}">
      <img src=${address((colour && title) || DEFAULT_SUB_IMG)} alt="" @error=${replacePicture} />
    </span>`;
}

const address = (picture: string) => `../images/${encodeURIComponent(picture)}.png`;

/** The portal may have subjects for which the app has no picture. */
function replacePicture({ currentTarget }: Event): void {
  const picture = currentTarget as HTMLImageElement;
  const usual = address(DEFAULT_SUB_IMG);
  if (picture.getAttribute("src") === usual) picture.hidden = true;
  else picture.src = usual;
}
