import type { Connect, Plugin } from "vite";
import { stream } from "./streams.js";
import { kitSources, website } from "./website/index.js";

/** Where the sample files lie behind the addresses of the device's file server, the portal and the static server. */
const files: [address: RegExp, file: string][] = [
  [/^\/video\/\d+\/[^/?]+_(240|480|720)\.mp4/, "/device/media/lecture_$1.mp4"],
  [/^\/video\/\d+\/medium\.jpg/, "/device/media/poster.png"],
  [/^\/stream\/gettsm3u8\?format=(\d+)$/, "/device/media/lecture_$1.m3u8"],
  [/^\/(video\/\d+|packages\/html5conversion)\/(?=(scorm|html)\/)/, "/device/media/packages/"],
  [/^\/stream\/lecture/, "/device/media/lecture"],
  [/^\/user\/(login|register)\b/, "/device/sites/signon.html"],
  [/^\/(shop|search)\b/, "/device/sites/shop.html"],
  [/^\/(api\/login\/redirect|help)\b/, "/device/sites/portalpage.html"],
  [/^\/sites\/all\/includes\/public_video\.php/, "/device/sites/preview.html"],
  [/^\/api\/downloadposter\b/, "/device/media/poster.png"],
  [/^(\/video)?\/\d+\/[^/?]+\.css/, "/device/media/page.css"],
  [/^\/(video\/\d+|static)\/pictures\//, "/device/media/"],
  [/^\/sites\/default\/files\/askexpertimages\/.*/, "/device/media/lens.svg"],
  [/^\/static\/mobiledata\/images\//, "/device/media/classes/"],
];

const ATTENDANCE = [
  { label: "Present", value: 42 },
  { label: "Absent", value: "6" },
];

/** The sample that is a link to another site. */
const LINKED_VIDEO = "5905";

/** Each page of a document says which one it is. */
const page = (number: string) => `<div class="pd w0 h0"><div class="pc">
  <h2>Page ${number}</h2>
  <p>A sample page of a document. It is laid out for paper, with a drawing below its text.</p>
  <img src="/device/media/${Number(number) % 2 ? "lens" : "circuit"}.svg" alt="A drawing">
</div></div>`;

const samples: Connect.NextHandleFunction = (request, response, next) => {
  const url = request.url ?? "";
  const [, pageNumber] = /^\/video\/\d+\/page.*-(\d+)\.page/.exec(url) ?? [];
  if (pageNumber) {
    response.setHeader("content-type", "text/html").end(page(pageNumber));
  } else if (url === "/api/cognitologout") {
    response.end("{}");
  } else if (url.startsWith("/api/executereport?")) {
    response.end(JSON.stringify({ error: "", type: "dough_2d", data: ATTENDANCE }));
  } else if (url === "/api/encryptparameter") {
    response.end(JSON.stringify({ url: `http://${request.headers.host}/shop` }));
  } else if (url.startsWith(`/api/downloadcontent?nid=${LINKED_VIDEO}&`)) {
    response.writeHead(302, { location: "/packages/html5conversion/html/index.html" }).end();
  } else if (url.startsWith("/api/downloadcontent?")) {
    response.writeHead(302, { location: "/stream/getplaylistm3u8?format=480&signtype=2" }).end();
  } else {
    const [address, file] = files.find(([address]) => address.test(url)) ?? [];
    if (address && file) request.originalUrl = request.url = url.replace(address, file);
    next();
  }
};

/** What the app's pages fetch from the portal and the sites, with the headers that they send along. */
const READABLE: [address: RegExp, headers?: string][] = [
  [/^\/stream\//, "corvane-auth"],
  [/^\/video\/\d+\/page.*\.page/],
  [/^\/api\/downloadcontent\?.*\bredirect=/],
  [/^\/api\/(cognitologout|encryptparameter)$/, "Authorization, Content-Type"],
  [/^\/api\/executereport\?/],
];

/** The portal lets the app in only there. Sites that read what the device keeps are shown at the app's origin. */
const portal: Connect.NextHandleFunction = ({ headers, method, url = "" }, response, next) => {
  if (!headers.host?.startsWith("portal.")) return next();
  if (/^\/(user\/(login|register)|shop|search)\b/.test(url)) {
    const location = `http://${headers.host.replace("portal.", "")}${url}`;
    return response.writeHead(302, { location }).end();
  }
  const [address, allowed = ""] = READABLE.find(([address]) => address.test(url)) ?? [];
  if (address) {
    response.setHeader("Access-Control-Allow-Origin", "*").setHeader("Access-Control-Allow-Headers", allowed);
  }
  if (method === "OPTIONS") response.end();
  else next();
};

/** The device's file server and the portal's media, on a server of the project's folder; the pages lie in `pages`. */
export function serveDevice(middlewares: Connect.Server, pages: string) {
  middlewares.use(portal);
  middlewares.use((request, _response, next) => {
    request.originalUrl = request.url = request.url
      ?.replace(/^\/app\/Mavrin2\//, pages)
      .replace(/^\/static\/products\//, `${pages}images/`);
    next();
  });
  middlewares.use("/stream", stream);
  middlewares.use(website());
  middlewares.use(samples);
}

/** Serves the sample files to the browser, for the demo and the tests. */
export const sampleFiles: Plugin = {
  name: "sample-files",
  apply: "serve",
  // By itself the server would let every local page in, and hide what the real portal has to allow.
  config: () => ({ server: { cors: false } }),
  configureServer({ middlewares }) {
    // The tests' own page lies at the root too, with a query.
    middlewares.use(({ url }, response, next) =>
      url === "/" ? response.writeHead(302, { location: "/device/index.html" }).end() : next(),
    );
    middlewares.use(kitSources);
    serveDevice(middlewares, "/");
  },
};
