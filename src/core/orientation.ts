import { platform } from "../native";

/** Turns the device and goes on once the window has that shape: at once when it already has. */
export function turnTo(orientation: "portrait" | "landscape", then: () => void, signal?: AbortSignal): void {
  platform.setDeviceOrientation(orientation);
  const shape = matchMedia(`(orientation: ${orientation})`);
  if (shape.matches) then();
  else shape.addEventListener("change", then, { once: true, signal });
}
