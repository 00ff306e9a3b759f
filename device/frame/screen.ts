import "../start";
import type { ScreenKey } from "../../src/core/tables";
import { approach } from "../screens/open";

const { device } = window;
const key = new URLSearchParams(location.search).get("key") as ScreenKey;

if (device) {
  device.reset();
  approach(device, key).then((enter) => enter());
}
