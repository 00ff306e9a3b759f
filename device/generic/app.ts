import type { ScreenKey, ScreenParams } from "../../src/generic/tables";
import * as app from "../app";
import type { Launch } from "./sample";

/** The helpers of `device/app.ts`, with the keys and settings of the generic configuration. */
export const { startApp, open, showScreen, isOpen } = app as unknown as {
  startApp(how?: Launch): Promise<void>;
  open<K extends ScreenKey>(key: K, ...params: ScreenParams<K>): Promise<void>;
  showScreen(key: ScreenKey): Promise<void>;
  isOpen(key: ScreenKey): Promise<void>;
};
