/** Calls a function that the page has published, after the running code has ended. */
export function callPage(name: string, answer: unknown, delay = 0) {
  setTimeout(() => {
    const target: unknown = Reflect.get(window, name);
    if (typeof target === "function") target(answer);
  }, delay);
}

/** The frame that shows the app; in the demo and in the tests it stands for the device's screen. */
function screenFrame() {
  return window.frameElement as HTMLElement | null;
}

/** Gives the screen the shape of a turned device; the browser then raises the resize. */
export function turnScreen(orientation: "portrait" | "landscape") {
  const frame = screenFrame();
  if (!frame) return;
  const [short = 0, long = 0] = [window.innerWidth, window.innerHeight].sort((a, b) => a - b);
  frame.style.width = `${orientation === "portrait" ? short : long}px`;
  frame.style.height = `${orientation === "portrait" ? long : short}px`;
}
