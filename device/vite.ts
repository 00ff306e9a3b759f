import type { Plugin } from "vite";

/** Where the sample files lie behind the addresses of the device's file server, the portal and the static server. */
const files: [address: RegExp, file: string][] = [
  [/^\/app\/Mavrin2\//, "/"],
  [/^\/video\/\d+\/[^/?]+_(240|480|720)\.mp4/, "/device/media/lecture_$1.mp4"],
  [/^\/video\/\d+\/medium\.jpg/, "/device/media/poster.svg"],
  [/^\/api\/downloadposter\b/, "/device/media/poster.svg"],
  [/^(\/video)?\/\d+\/[^/?]+\.css/, "/device/media/page.css"],
  [/^\/(video\/\d+|static)\/pictures\//, "/device/media/"],
  [/^\/static\/mobiledata\/images\//, "/device/media/classes/"],
];

/** Each page of a document says which one it is. */
const page = (number: string) => `<div class="pd w0 h0"><div class="pc">
  <h2>Page ${number}</h2>
  <p>A sample page of a document. Its picture shows how a lens bends the light that falls on it.</p>
  <img src="/device/media/lens.svg" alt="Light through a lens">
</div></div>`;

/** Serves the sample files to the browser, for the demo and the tests. */
export const sampleFiles: Plugin = {
  name: "sample-files",
  apply: "serve",
  configureServer({ middlewares }) {
    middlewares.use((request, response, next) => {
      const url = request.url ?? "";
      const [, pageNumber] = /^\/video\/\d+\/page.*-(\d+)\.page/.exec(url) ?? [];
      if (pageNumber) {
        response.setHeader("content-type", "text/html").end(page(pageNumber));
      } else if (url.startsWith("/api/downloadcontent?")) {
        response.writeHead(302, { location: "/device/media/lecture.m3u8" }).end();
      } else {
        const [address, file] = files.find(([address]) => address.test(url)) ?? [];
        if (address && file) request.originalUrl = request.url = url.replace(address, file);
        next();
      }
    });
  },
};
