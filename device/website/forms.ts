/**
 * Builds the markup of the website's forms as plain strings, for the routes to send. Values from
 * outside pass through `escaped`, which writes a double quote as &#34; and turns null or undefined
 * into empty text. Labels and field names go in as they are, so they have to be fixed text.
 * Attributes need double quotes, as a single quote is not replaced. Forms with an action send
 * their inputs by name in the query.
 */
export const escaped = (text: unknown) =>
  String(text ?? "").replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const field = (label: string, name: string, value?: unknown) =>
  `<label>${label}<input name="${name}" id="edit-${name}" value="${escaped(value)}"></label>`;
/**
 * Carries a value through the form unseen. An undefined nid becomes an empty one, which
 * `/node/save` matches with no item and so takes as new.
 */
const hidden = (name: string, value: unknown) =>
  `<input type="hidden" name="${name}" id="edit-${name}" value="${escaped(value)}">`;
const submit = (label: string) => `<button id="edit-submit" class="hesmo_button">${label}</button>`;

/**
 * Makes a whole document with its own charset and styles; the login, playlist and report forms are
 * bare fragments instead.
 */
const framed = (body: string) => `<!doctype html><meta charset="utf-8">
  <style>form, label { display: grid; gap: 8px; font: 15px system-ui } input, button { min-height: 44px }</style>${body}`;

export const itemForm = (item: Record<string, unknown>) =>
  framed(`<form action="/node/save">
    ${hidden("nid", item.nid)}${hidden("indexid", item.indexid)}${field("Title", "title", item.title)}
    ${field("Start", "startduration", item.startduration)}${field("End", "endduration", item.endduration)}
    ${submit("Save")}</form>`);

/**
 * A line holds start, end and text, parted by single spaces. The save route skips lines of another
 * shape.
 */
export const importForm = (indexid: unknown) =>
  framed(`<form action="/reviewer/transcriptitem/save">${hidden("indexid", indexid)}
    <label>Start, end and text of each line<textarea name="lines" rows="6"></textarea></label>${submit("Import")}</form>`);

/**
 * Returning false keeps the browser from sending the form, so the answer is not checked and the
 * surrounding page just hears that the break is over.
 */
export const QUESTION = framed(`<form onsubmit="parent.breakComplete(); return false">
  ${field("The unit of charge", "answer")}${submit("Continue")}</form>`);

/**
 * Reloads the whole window, not just a frame that held the form, so the page is built again from
 * the changed items.
 */
export const SAVED = "<script>top.location.reload()</script>";

export const LOGIN = `<form action="/website/login">${field("Name", "name")}${submit("Log in")}</form>`;

/**
 * The form has no action, so its buttons carry the song and the playlist's name as attributes.
 */
export const playlistChoice = (song: unknown, names: Iterable<string>) => {
  const choice = (name: string) =>
    `<button class="playlist-name" song_id="${escaped(song)}" playlist_name="${escaped(name)}">${escaped(name)}</button>`;
  return `<form>${[...names].map(choice).join("")}
    <button class="create-new-playlist" song_id="${escaped(song)}">New playlist</button></form>`;
};

export const playlistForm = (song: unknown) => `<form>${hidden("songid", song)}${field("Name", "name")}
  <label><input type="radio" name="privacy" value="0" checked>Public</label>
  <label><input type="radio" name="privacy" value="1">Private</label>
  ${submit("Save")}<button class="cancel-create-new-playlist">Cancel</button></form>`;

export const reportForm = (url: unknown, nid: unknown) =>
  `<form>${hidden("url", url)}${hidden("nid", nid)}${field("What is wrong?", "desc")}${submit("Send")}</form>`;

/** The video service's embedded player: a clock that speaks its window messages, and runs at twice the speed for "fast". */
export const VIDEO_FRAME = `<!doctype html><script>
  const info = { playerState: -1, currentTime: 0, duration: 60 };
  const tell = (event, news) => parent.postMessage(JSON.stringify({ event, info: Object.assign(info, news) }), "*");
  const step = location.pathname.endsWith("/fast") ? 0.2 : 0.1;
  const states = { playVideo: 1, pauseVideo: 2, stopVideo: 5 };
  onmessage = ({ data }) => {
    const { event, func, args } = JSON.parse(data);
    if (location.pathname.endsWith("/gone")) return parent.postMessage('{"event":"onError","info":100}', "*");
    if (event === "listening") tell("initialDelivery");
    if (func in states) tell("infoDelivery", { playerState: states[func] });
    if (func === "seekTo") tell("infoDelivery", { currentTime: args[0] });
  };
  setInterval(() => {
    const currentTime = Math.min(info.duration, info.currentTime + step);
    if (info.playerState === 1) tell("infoDelivery", { currentTime, playerState: Number(currentTime < info.duration) });
  }, 100);
</script>`;
