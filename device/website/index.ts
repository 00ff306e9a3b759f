/*
 * Serves the website from a table of routes and keeps its items and playlists in memory, in
 * variables that one call of `website` closes over. The handler turns an address into a route's
 * key, joins the path's id with the query and sends the string that the route returns; unknown
 * addresses pass on to the next handler. Edits go through `save`, and the lecture page shows them
 * once it loads again.
 */
import { readFileSync } from "node:fs";
import type { Connect } from "vite";
import * as forms from "./forms.js";

type Fields = Partial<Record<string, string>>;
type Item = Record<string, string | null | undefined>;

const INDEX = "7";
const TRANSCRIPT = "8";

/**
 * This is a function so that each site starts with fresh objects, because `save` changes them in
 * place.
 */
const sampleItems = (): Item[] =>
  [
    [INDEX, "Flux", "0", "10", "/video/51/medium.jpg"],
    [INDEX, "Closed surfaces", "20", null, "/static/pictures/circuit.svg"],
    [INDEX, "A worked example", "40", null, null],
    [TRANSCRIPT, "Today we count field lines.", "1.4", "9.8", null],
    [TRANSCRIPT, "Only a charge inside counts, if r < R.", "20", "29.5", null],
    [TRANSCRIPT, "Take a charged sphere.", "40", "50", null],
  ].map(([indexid, title, startduration, endduration, poster], place) => {
    return { nid: String(place + 1), indexid, title, description: null, startduration, endduration, poster };
  });

/** The portal's web pages that embed the player kit. They ask a real server, so what they keep ends with it. */
export function website(): Connect.NextHandleFunction {
  let items = sampleItems();
  // It only counts up, so the number of a removed item is not given out again. After the six
  // samples the first new item gets "7", which has nothing to do with the `indexid` of the same
  // value.
  let lastId = items.length;
  const playlists = new Set(["Before the exam"]);
  const itemsOf = (indexid?: string) => items.filter((item) => item.indexid === indexid);

  // A known nid is updated, and fields that were not sent keep their values. An empty, missing or
  // unknown nid adds an item under a new number.
  const save = ({ nid, ...fields }: Fields) => {
    const known = items.find((item) => item.nid === nid);
    if (known) Object.assign(known, fields);
    else items.push({ nid: String(++lastId), poster: null, ...fields });
    return forms.SAVED;
  };
  const row = ({ nid, title, indexid }: Item) => {
    const name = forms.escaped(title);
    const kind = indexid === INDEX ? "index-item-action" : "index-transcript-item";
    const control = (label: string) =>
      `<button class="${kind}" action="${label.toLowerCase()}" itemid="${nid}" aria-label="${label} ${name}">${label}</button>`;
    return `<p><span>${name}</span>${control("Edit")}${control("Remove")}</p>`;
  };

  const routes: Record<string, (query: Fields) => string> = {
    "/website/lecture": () =>
      readFileSync("device/website/lecture.html", "utf8").replace(/<!-- (\d+) -->/g, (_, indexid) =>
        itemsOf(indexid).map(row).join(""),
      ),
    "/website/login": () =>
      '<script>document.cookie = "lid=12; path=/"; location = "/website/lecture"</script>',
    "/load/login/form": () => forms.LOGIN,
    "/get/all/indexitems": ({ nid }) => JSON.stringify(itemsOf(nid)),
    "/node/add/video-index-item": ({ indexid, videoDuration }) =>
      forms.itemForm({ indexid, startduration: videoDuration }),
    "/node/*/edit": ({ id }) => forms.itemForm(items.find((item) => item.nid === id) ?? {}),
    "/node/save": save,
    "/vesk/content/delete": ({ nid }) => {
      items = items.filter((item) => item.nid !== nid);
      return "";
    },
    "/reviewer/transcriptitem/import": ({ id }) => forms.importForm(id),
    "/reviewer/transcriptitem/save": ({ indexid, lines = "" }) => {
      // "20 29.5 Only a charge" gives start "20", end "29.5" and the rest as title. No nid is
      // passed on, so `save` adds each line as a new item.
      for (const [, startduration, endduration, title] of lines.matchAll(/^(\S+) (\S+) (.+)/gm)) {
        save({ indexid, title, startduration, endduration });
      }
      return forms.SAVED;
    },
    "/playlist/dialog": ({ song_id }) => forms.playlistChoice(song_id, playlists),
    "/playlist/form": ({ songid }) => forms.playlistForm(songid),
    "/playlist/videos/update": ({ playlist = "" }) => String(playlists.add(playlist).size),
    "/playlist/video/delete": () => "",
    "/update/session/category": () => "",
    "/report/video/form": ({ url, nid }) => forms.reportForm(url, nid),
    "/report/video": () => "",
    "/website/question": () => forms.QUESTION,
    "/website/embed/*": () => forms.VIDEO_FRAME,
  };

  return (request, response, next) => {
    const { pathname, searchParams } = new URL(request.url ?? "", "http://portal");
    const [id] = /(?<=^\/node\/)\d+|(?<=\/embed\/).+/.exec(pathname) ?? [];
    const route = routes[id ? pathname.replace(id, "*") : pathname];
    if (!route) return next();
    response.setHeader("content-type", "text/html; charset=utf-8");
    // The query is spread last, so its `id` replaces the path's. The transcript's import form
    // needs this, since its path holds no id.
    response.end(route({ id, ...Object.fromEntries(searchParams) }));
  };
}

/** Before a build, the kit's addresses lead to its sources. */
export const kitSources: Connect.NextHandleFunction = ({ url = "" }, response, next) => {
  // This has to run before `serveDevice` rewrites the "/app/Mavrin2/" prefix, or no address would
  // match.
  if (!url.startsWith("/app/Mavrin2/playerkit/")) return next();
  const isStyle = url.endsWith(".css");
  response.setHeader("content-type", isStyle ? "text/css" : "text/javascript");
  response.end(isStyle ? "" : 'import "/src/generic/playerkit/index.ts";');
};
