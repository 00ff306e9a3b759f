import type { settings } from "../../src/generic/config/settings";
import type { ScreenKey, ScreenParams } from "../../src/generic/tables";
import type * as App from "../screens/sample";

export interface Launch extends Omit<App.Launch, "settings"> {
  settings?: Partial<typeof settings>;
}

type Circumstances = Omit<App.Circumstances, "from" | "settings"> & Launch & { from?: ScreenKey };
type Sample<P extends unknown[]> = Circumstances & ([] extends P ? { params?: P } : { params: P });

/** One for each key of the table; they ask for the same things as the app's. */
export type Samples<Table> = { [K in keyof Table & ScreenKey]: Sample<ScreenParams<K>> };
