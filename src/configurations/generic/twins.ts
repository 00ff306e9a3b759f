import type { Text } from "../../core/dialogs";
import type { Origin } from "../../core/origin";
import type * as App from "../../core/tables";
import type * as Generic from "../../generic/tables";

// Shared code is checked against the app. This file compiles only while the generic set can stand in for it.

type Fits<Shared, Own extends Shared> = Own;

/** The keys of both configurations that shared code opens. */
type Twin =
  | "AllSubjects"
  | "Category"
  | "Course"
  | "Search"
  | "Resource"
  | "Signin"
  | "BookItem"
  | "Bootstrap"
  | "Class"
  | "DashBoardChapter"
  | "DashBoardQuiz"
  | "Notifications"
  | "TestSummary"
  | "UnsubscribedResource";

export type Screens = Fits<
  { [K in Twin]: (...params: App.ScreenParams<K>) => void },
  { [K in Twin]: (...params: Generic.ScreenParams<K>) => void }
>;

/** Where back leads, and the app has no such screen. */
export type Origins = Fits<Generic.ScreenKey, Exclude<Origin["from"], App.ScreenKey>>;

export type Services = Fits<App.Services, Generic.Services>;

/** A twin may have other words, and may leave out a link among them. */
type Reworded<T> = { [K in keyof T]: T[K] extends string ? string : T[K] extends Text ? Text : T[K] };

/** Nobody waits for what only opens a screen, so a twin may open it now or later. */
type Unawaited<T> = {
  [K in keyof T]: T[K] extends (...given: infer Given) => infer Result
    ? (...given: Given) => Result extends void | Promise<void> ? unknown : Result
    : T[K];
};

/** All that `scripts/replacements.js` replaces. */
export type Modules = [
  Fits<typeof import("../app"), typeof import(".")>,
  Fits<Reworded<typeof import("../../config/constants")>, typeof import("../../generic/config/constants")>,
  Fits<Reworded<typeof import("../../config/messages")>, typeof import("../../generic/config/messages")>,
  Fits<typeof import("../../config/settings"), typeof import("../../generic/config/settings")>,
  Fits<typeof import("../../shell/access/subscription"), typeof import("../../generic/access/subscription")>,
  Fits<typeof import("../../shell/frame/buynow"), typeof import("../../generic/access/buynow")>,
  Fits<typeof import("../../shell/student/product"), typeof import("../../generic/groups/product")>,
  Fits<typeof import("../../shell/places/footer"), typeof import("../../generic/base/footer")>,
  Fits<typeof import("../../shell/frame/menus/rightmenu"), typeof import("../../generic/base/rightmenu")>,
  Fits<typeof import("../../shell/entry/groupcontent"), typeof import("../../generic/account/groupcontent")>,
  Fits<typeof import("../../shell/entry/groupswitch"), typeof import("../../generic/links/groupswitch")>,
  Fits<typeof import("../../shell/start/firstscreen"), typeof import("../../generic/base/firstscreen")>,
  Fits<typeof import("../../shell/links/links"), typeof import("../../generic/links/links")>,
  Fits<Unawaited<typeof import("../../shell/links/openers")>, typeof import("../../generic/links/openers")>,
];
