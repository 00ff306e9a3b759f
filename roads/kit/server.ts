import { existsSync } from "node:fs";
import { type Connect, type Plugin, preview, type Rolldown, build as viteBuild } from "vite";
import { serveDevice } from "../../device/vite";

/** An empty page, where the device can be prepared before the app starts. */
export const HOME_SCREEN = "/home";

/** A module with all that it imports as one plain script, which leaves its exports in the variable `bundled`. */
export async function bundle(entry: string, plugins: Plugin[] = []) {
  const [built] = (await viteBuild({
    configFile: false,
    logLevel: "error",
    plugins,
    resolve: { conditions: ["module", "browser", "production"] },
    build: { write: false, lib: { entry, name: "bundled", formats: ["iife"] } },
  })) as [Rolldown.RolldownOutput];
  return built.output[0].code;
}

/** Offers a build as the Android app does, on a free port. The rest of the project's folder is there as it lies. */
export async function serveBuild(folder: string) {
  if (!existsSync(folder)) throw new Error(`${folder} is not built`);
  const sites = new Map<string, string>();
  for (const site of ["device/sites/signon.ts", "device/sites/shop.ts"])
    sites.set(`/${site}`, await bundle(site));
  const serve = (middlewares: Connect.Server) => {
    middlewares.use((request, response, next) => {
      // The app's server compresses nothing.
      delete request.headers["accept-encoding"];
      if (request.url === HOME_SCREEN) response.setHeader("content-type", "text/html").end("<!doctype html>");
      else if (sites.has(request.url ?? ""))
        response.setHeader("content-type", "text/javascript").end(sites.get(request.url ?? ""));
      else next();
    });
    serveDevice(middlewares, `/${folder}/`);
  };
  const server = await preview({
    configFile: false,
    appType: "mpa",
    logLevel: "error",
    build: { outDir: "." },
    preview: { host: "localhost", port: 0, cors: false },
    plugins: [{ name: "device", configurePreviewServer: ({ middlewares }) => serve(middlewares) }],
  });
  return { origin: new URL(server.resolvedUrls?.local[0] ?? "").origin, close: () => server.close() };
}
