import type { Plugin } from "vite";

/** Addresses that the device's file server and the portal answer to the browser itself, and the sample files behind them. */
const files: [address: RegExp, file: string][] = [
  [/^\/app\/Mavrin2\//, "/"],
  [/^\/video\/\d+\/[^/?]+_(240|480|720)\.mp4/, "/device/media/lecture_$1.mp4"],
  [/^\/video\/\d+\//, "/device/media/"],
  [/^\/api\/downloadposter\b/, "/device/media/poster.svg"],
];

/** Serves the sample lectures and pictures under the addresses that the app knows. */
export const sampleFiles: Plugin = {
  name: "sample-files",
  apply: "serve",
  configureServer({ middlewares }) {
    middlewares.use((request, response, next) => {
      const url = request.url ?? "";
      if (url.startsWith("/api/downloadcontent?")) {
        response.writeHead(302, { location: "/device/media/lecture.m3u8" }).end();
        return;
      }
      const [address, file] = files.find(([address]) => address.test(url)) ?? [];
      if (address && file) request.originalUrl = request.url = url.replace(address, file);
      next();
    });
  },
};
