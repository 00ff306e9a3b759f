import { platform } from "../../native";
import { awaitArrival } from "../life/life";

/** A window that shares the screen with another app's may never get the shape. Nobody waits for it longer. */
const PATIENCE = 2000;

type Orientation = "portrait" | "landscape";

/** Turns the device and goes on once the window has that shape: at once when it already has. */
export function turnTo(orientation: Orientation, then: () => void, signal?: AbortSignal): void {
  platform.setDeviceOrientation(orientation);
  const shape = matchMedia(`(orientation: ${orientation})`);
  if (shape.matches) return then();
  const arrival = new Promise<void>((resolve) => {
    const goOn = () => {
      clearTimeout(timer);
      shape.removeEventListener("change", goOn);
      resolve();
      if (!signal?.aborted) then();
    };
    const timer = setTimeout(goOn, PATIENCE);
    shape.addEventListener("change", goOn);
  });
  awaitArrival(arrival);
}

/** The same, to wait for. */
export const turned = (orientation: Orientation, signal?: AbortSignal) =>
  new Promise<void>((goOn) => turnTo(orientation, goOn, signal));
