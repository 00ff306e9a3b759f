import createPurifier, { type Config } from "dompurify";

/** One of its own: the app's takes away the ids and classes by which these forms work. */
const purifier = createPurifier(window);

const ACTION_ATTRIBUTES = [
  "songid",
  "song_id",
  "playlist_name",
  "playlist_id",
  "catid",
  "nid",
  "youtube_id",
  "ref",
  "song_title",
  "node_title",
  "location",
];

const PROFILES = {
  form: {
    ALLOWED_TAGS: [
      ...["a", "b", "br", "div", "em", "h3", "i", "li", "p", "span", "strong", "ul"],
      ...["button", "fieldset", "form", "input", "label", "legend", "option", "select", "textarea"],
    ],
    ALLOWED_ATTR: [
      ...["id", "class", "href", "action", "method", "for", "name", "type", "value"],
      ...["checked", "selected", "placeholder", "maxlength", "rows"],
      ...ACTION_ATTRIBUTES,
    ],
    // These are names, and "Physics: Optics" would pass for an address.
    ADD_URI_SAFE_ATTR: ACTION_ATTRIBUTES,
    // It would take the name from a field that is called "name". Forms that shadow their own members still go.
    SANITIZE_DOM: false,
  },
  player: {
    ALLOWED_TAGS: ["a", "div", "img", "source", "video"],
    ALLOWED_ATTR: ["id", "class", "href", "src", "alt", "type", "poster", "width", "height"],
  },
} satisfies Record<string, Config>;

/** The portal's markup, without anything that could run or send a form elsewhere. */
export function safeNodes(markup: string, profile: keyof typeof PROFILES): DocumentFragment {
  const nodes =
    purifier.sanitize(markup, { ...PROFILES[profile], RETURN_DOM_FRAGMENT: true }) ?? new DocumentFragment();
  for (const form of nodes.querySelectorAll("form")) {
    // A form with a name would take the place of a member of the document.
    form.removeAttribute("name");
    if (!isOwn(form.getAttribute("action") ?? "")) form.removeAttribute("action");
  }
  return nodes;
}

export function isOwn(url: string): boolean {
  return Object.assign(document.createElement("a"), { href: url }).origin === location.origin;
}
