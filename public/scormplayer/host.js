// A package looks for its run-time in the windows above it. The app has left one on this page's frame.
const runtime = window.frameElement?.scormRuntime;
const path = decodeURIComponent(new URLSearchParams(location.search).get("path") ?? "");
if (runtime && /^https?:\/\//.test(path)) {
  Object.assign(window, runtime);
  document.querySelector("iframe").src = path;
}
