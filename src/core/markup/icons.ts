import { html, type TemplateResult } from "lit-html";

const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0`;

const disc = circle(12, 12, 9);
const bookmark = "M6.5 4h11v16.5L12 16l-5.5 4.5z";
const ten = "M8.8 10.9l1.5-1v5.6M15.3 12.7c0 3.7-2.9 3.7-2.9 0s2.9-3.7 2.9 0";

/** Line drawings on a square of 24, each a single path; the filled ones are named below. */
export const drawings = {
  ask: "M4 4.5h16V17H9.5L5.5 21v-4H4zM10 9.2a2 2 0 1 1 3.1 1.7c-.7.4-1.1.8-1.1 1.5M12 14.6v.1",
  attach:
    "M19.5 11.5 12 19a4.7 4.7 0 0 1-6.7-6.7l7.8-7.8a3.1 3.1 0 0 1 4.4 4.4l-7.6 7.6a1.5 1.5 0 0 1-2.2-2.2l6.8-6.8",
  back: "M15 4.5 7.5 12l7.5 7.5",
  bell: "M3.8 17.5c1.5-.7 2.2-1.9 2.2-3.5v-3.7a6 6 0 0 1 12 0V14c0 1.6.7 2.8 2.2 3.5zM10.3 20.8h3.4",
  book: "M12 6.3C10 4.9 7 4.4 3.2 4.7v13.6c3.8-.3 6.8.2 8.8 1.6 2-1.4 5-1.9 8.8-1.6V4.7C17 4.4 14 4.9 12 6.3zv13.6",
  bookmark,
  "bookmark-filled": bookmark,
  bulb: "M9 17.5c0-2.9-3.5-4.2-3.5-8.1a6.5 6.5 0 0 1 13 0c0 3.9-3.5 5.2-3.5 8.1zM12 17.5V12M9.7 9.8 12 12l2.3-2.2M9.8 21h4.4",
  camera: `M4.5 7.5h3.2L9.3 5h5.4l1.6 2.5h3.2A1.5 1.5 0 0 1 21 9v9a1.5 1.5 0 0 1-1.5 1.5h-15A1.5 1.5 0 0 1 3 18V9a1.5 1.5 0 0 1 1.5-1.5z${circle(12, 13, 3.4)}`,
  card: "M6 20.5V8l4.5-4.5H18v17zM11 7.3v2.5M14.3 7.3v2.5",
  cart: `M2.8 4h2.7l2.4 11.2h9.9L20.2 7H6.2${circle(9, 19.2, 1.2)}${circle(16.7, 19.2, 1.2)}`,
  check: "M5 12.8l4.6 4.5L19 7.2",
  "chevron-down": "M6 9.3l6 6 6-6",
  "chevron-left": "M14.7 6l-6 6 6 6",
  "chevron-right": "M9.3 6l6 6-6 6",
  "chevron-up": "M6 14.7l6-6 6 6",
  clock: `${disc}M12 7v5.2l3.4 2`,
  close: "M5.5 5.5l13 13M18.5 5.5l-13 13",
  comment: "M4 4.5h16V17H9.5L5.5 21v-4H4zM8 9h8M8 12.5h5",
  cross: "M7 7l10 10M17 7 7 17",
  delete: "M4.5 6.8h15M9 6.8V4h6v2.8M6.3 6.8l.9 13.4h9.6l.9-13.4M10.2 10.8v5.5M13.8 10.8v5.5",
  device: "M8 3h8a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2zM11 17.7h2",
  dislike:
    "M7.5 13.5l4 7c1.7 0 2.6-1.2 2.3-2.8l-.7-3.7h5.2a2 2 0 0 0 2-2.4L19 5.2a2 2 0 0 0-2-1.7H7.5zh-4v-10h4",
  document: "M6 3.5h8l4.5 4.5v12.5H6zM14 3.5V8h4.5M9.2 12.5h6M9.2 16.2h6",
  download: "M12 4v11.7M6.8 10.6l5.2 5.1 5.2-5.1M5 20h14",
  downloaded: `${disc}M8 12.3l2.9 2.8 5.1-5.8`,
  edit: "M4.3 19.7l1-4.6L16 4.4a2 2 0 0 1 2.8 0l.8.8a2 2 0 0 1 0 2.8L8.9 18.7zM13.8 6.6l3.6 3.6",
  explore: `${disc}M15.9 8.1l-2.1 5.7-5.7 2.1 2.1-5.7z`,
  eye: `M2.5 12C4.7 8 8 5.8 12 5.8S19.3 8 21.5 12c-2.2 4-5.5 6.2-9.5 6.2S4.7 16 2.5 12z${circle(12, 12, 2.9)}`,
  facebook: "M11 21V8.5A3.5 3.5 0 0 1 14.5 5h2M7.5 12h8",
  filter: "M4 5h16l-6.2 7.6v6.6l-3.6-2v-4.6z",
  flag: "M5.5 20.8V4h13l-2.7 4.2 2.7 4.3h-13",
  forward10: `M20 12.7a8 8 0 1 1-8-8h1.6M11 2l2.8 2.7L11 7.4${ten}`,
  fullscreen: "M4 9V4h5M15 4h5v5M20 15v5h-5M9 20H4v-5",
  gallery: `M5.5 4.5h13a2 2 0 0 1 2 2v11a2 2 0 0 1-2 2h-13a2 2 0 0 1-2-2v-11a2 2 0 0 1 2-2zM4 16.5l4.7-4.3 3.8 3.5 3.2-3.4 4.6 4.4${circle(8.4, 8.6, 1.2)}`,
  google: "M18.6 7.2A8.3 8.3 0 1 0 20.3 12h-7.8",
  grid: "M5 4h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1zM15 4h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1zM5 14h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1v-4a1 1 0 0 1 1-1zM15 14h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1v-4a1 1 0 0 1 1-1z",
  grip: "M5 9h14M5 15h14",
  headphones:
    "M4 14.5V12a8 8 0 0 1 16 0v2.5M5 14a2 2 0 0 1 2 2v2.3a2 2 0 0 1-4 0V16a2 2 0 0 1 2-2zM19 14a2 2 0 0 1 2 2v2.3a2 2 0 0 1-4 0V16a2 2 0 0 1 2-2z",
  help: `${disc}M9.5 9.6a2.5 2.5 0 1 1 3.9 2c-.9.6-1.4 1.1-1.4 2M12 16.7v.1`,
  info: `${disc}M12 11.3v5.2M12 7.7v.1`,
  language: `${disc}M3 12h18M12 3c-5 5-5 13 0 18 5-5 5-13 0-18`,
  learn: "M12 5 2.5 9.7l9.5 4.7 9.5-4.7zM6.5 11.8V17c1.3 1.3 3.2 2 5.5 2s4.2-.7 5.5-2v-5.2M21.5 9.7v5.5",
  like: "M7.5 10.5l4-7c1.7 0 2.6 1.2 2.3 2.8l-.7 3.7h5.2a2 2 0 0 1 2 2.4L19 18.8a2 2 0 0 1-2 1.7H7.5zh-4v10h4",
  lock: "M6.5 10.5h11a1.5 1.5 0 0 1 1.5 1.5v7a1.5 1.5 0 0 1-1.5 1.5h-11A1.5 1.5 0 0 1 5 19v-7a1.5 1.5 0 0 1 1.5-1.5zM8 10.5v-3a4 4 0 0 1 8 0v3M12 14.3v2.4",
  lecture: "M4 4.5h16v11.5H4zM8.5 20h7M10.5 7.8v4.9l4-2.45z",
  mail: "M4.5 5.5h15A1.5 1.5 0 0 1 21 7v10a1.5 1.5 0 0 1-1.5 1.5h-15A1.5 1.5 0 0 1 3 17V7a1.5 1.5 0 0 1 1.5-1.5zM3.6 7l8.4 6.3L20.4 7",
  menu: "M3.5 6.5h17M3.5 12h17M3.5 17.5h11",
  more: `${circle(12, 5, 0.7)}${circle(12, 12, 0.7)}${circle(12, 19, 0.7)}`,
  next: "M6.5 6v12l8.5-6zM17.5 6v12",
  note: "M4.5 4.5h15v10l-5 5h-10zM19.5 14.5h-5v5M8 9h8M8 12.7h4",
  offline: "M6.3 8.7A5.2 5.2 0 0 0 7 19h9.3M9.9 5.4a6 6 0 0 1 8 4.8 4.5 4.5 0 0 1 2.7 6.7M4 4l16 16",
  pause: "M7.5 6h2v12h-2zM14.5 6h2v12h-2z",
  phone:
    "M8.4 4H5.5A1.5 1.5 0 0 0 4 5.6C4.6 13.5 10.5 19.4 18.4 20a1.5 1.5 0 0 0 1.6-1.5v-2.9l-4.2-1.5-1.9 1.9A12 12 0 0 1 8 10.1l1.9-1.9z",
  planner:
    "M6 5h12a2.5 2.5 0 0 1 2.5 2.5V18a2.5 2.5 0 0 1-2.5 2.5H6A2.5 2.5 0 0 1 3.5 18V7.5A2.5 2.5 0 0 1 6 5zM3.5 10h17M8 3v4M16 3v4",
  play: "M8.5 6v12l9.5-6z",
  previous: "M17.5 6v12L9 12zM6.5 6v12",
  refresh: "M19.8 13.5A8 8 0 1 1 18 6.7l2 2.3M20 4.3V9h-4.7",
  replay10: `M4 12.7a8 8 0 1 0 8-8h-1.6M13 2l-2.8 2.7L13 7.4${ten}`,
  reply: "M9.5 6 4 11.5 9.5 17M4 11.5h10a6 6 0 0 1 6 6V19",
  search: `${circle(10.5, 10.5, 6.7)}M15.4 15.4l5.3 5.3`,
  settings: `M10.1 5.3l.3-2.5h3.2l.3 2.5 1.6.6 1.9-1.5 2.2 2.2-1.5 1.9.6 1.6 2.5.3v3.2l-2.5.3-.6 1.6 1.5 1.9-2.2 2.2-1.9-1.5-1.6.6-.3 2.5h-3.2l-.3-2.5-1.6-.6-1.9 1.5-2.2-2.2 1.5-1.9-.6-1.6-2.5-.3v-3.2l2.5-.3.6-1.6-1.5-1.9 2.2-2.2 1.9 1.5z${circle(12, 12, 2.9)}`,
  share: `${circle(5.8, 12, 2.3)}${circle(17.8, 5.7, 2.3)}${circle(17.8, 18.3, 2.3)}M7.9 10.9l7.8-4.1M7.9 13.1l7.8 4.1`,
  sort: "M8 5v14M4.5 15.5 8 19l3.5-3.5M16 19V5M12.5 8.5 16 5l3.5 3.5",
  speed: `M5.3 18.7a9 9 0 1 1 13.4 0${circle(12, 14, 1.6)}M13.2 12.8l3.3-3.6`,
  star: "M12 3l2.5 6.2 6.6.4-5.1 4.3 1.6 6.5-5.6-3.6-5.6 3.6L8 13.9 2.9 9.6l6.6-.4z",
  tag: `M4 4h7.5l8.6 8.6a1.4 1.4 0 0 1 0 2l-5.5 5.5a1.4 1.4 0 0 1-2 0L4 11.5z${circle(8.3, 8.3, 1)}`,
  test: "M9 4.8H7.5A2.5 2.5 0 0 0 5 7.3v11A2.5 2.5 0 0 0 7.5 20.8h9a2.5 2.5 0 0 0 2.5-2.5v-11a2.5 2.5 0 0 0-2.5-2.5H15M9 3.2h6v3.2H9zM8.7 13.5l2.4 2.3 4.2-4.6",
  timer: `${circle(12, 13.4, 7.6)}M9.5 2.8h5M12 9.2v4.2l2.6 1.8`,
  user: `${circle(12, 8, 4)}M4.3 20.5c.6-4 3.7-6 7.7-6s7.1 2 7.7 6`,
  warning: "M12 3.8 2.7 20h18.6zM12 10v4.7M12 17.2v.1",
  wifi: "M2.8 9.3a13.5 13.5 0 0 1 18.4 0M5.9 12.7a9 9 0 0 1 12.2 0M9 16a4.5 4.5 0 0 1 6 0M12 19.3v.1",
};

export type IconName = keyof typeof drawings;

const filled = new Set<IconName>(["bookmark-filled", "more", "pause", "play"]);

/** A drawing in the colour of the text around it. It tells a screen reader nothing; its button has the label. */
export const icon = (name: IconName): TemplateResult => html`<svg
  class="icon" width="24" height="24" viewBox="0 0 24 24" aria-hidden="true"
  fill=${filled.has(name) ? "currentColor" : "none"}
  stroke="currentColor" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round"
><path d=${drawings[name]}></path></svg>`;

/** A round button that shows only its icon; the label is for screen readers. */
export const iconButton = (
  id: string,
  drawing: IconName,
  label: string,
  run: (event: Event) => void,
  { className = "", badge }: { className?: string; badge?: TemplateResult } = {},
) => html`
  <button type="button" id=${id} class="icon_button ${className}" aria-label=${label} @click=${run}>
    ${icon(drawing)}${badge}
  </button>`;
