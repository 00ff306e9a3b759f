import type { settings } from "../../src/config/settings";
import type { ScreenKey, ScreenParams } from "../../src/core/tables";
import type { Variables } from "../../src/core/variables";
import type { StandInDevice } from "..";

/** How the app starts. */
export interface Launch {
  /** The e-mail address of who is signed in, student@example.com unless given; false for nobody. */
  account?: string | false;
  settings?: Partial<typeof settings>;
  /** Arranges the device and the portal after the sign-in, before the app starts. */
  prepare?(device: StandInDevice): void;
}

export interface Circumstances extends Launch {
  /** The screen that this one is opened from, shown first with all that its own sample asks for. */
  from?: ScreenKey;
  /** Set right before the screen opens. */
  variables?: Partial<Variables>;
  /** A text that the walk waits for, where content comes late; false for a screen that draws nothing. */
  shows?: string | false;
  /** The first back only warns; the walk presses it again. */
  warnsFirst?: boolean;
  /** The button that the walk presses when back asks a question. */
  leaveBy?: string;
  /** For a screen on which back does nothing. */
  staysOnBack?: true;
}

type Sample<P extends unknown[]> = Circumstances & ([] extends P ? { params?: P } : { params: P });

/** One for each key of the table. */
export type Samples<Table> = { [K in keyof Table & ScreenKey]: Sample<ScreenParams<K>> };

export type Joined<Union> = (Union extends unknown ? (each: Union) => void : never) extends (
  all: infer All,
) => void
  ? All
  : never;
