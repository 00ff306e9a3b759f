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

export type Services = Fits<App.Services, Generic.Services>;

export type Modules = [
  Fits<typeof import("../../shell/access/subscription"), typeof import("../../generic/access/subscription")>,
  Fits<typeof import("../../shell/frame/buynow"), typeof import("../../generic/access/buynow")>,
  Fits<typeof import("../../shell/places/footer"), typeof import("../../generic/base/footer")>,
  Fits<typeof import("../../shell/frame/menus/rightmenu"), typeof import("../../generic/base/rightmenu")>,
  Fits<typeof import("../../shell/entry/groupswitch"), typeof import("../../generic/links/groupswitch")>,
  Fits<typeof import("../../shell/start/firstscreen"), typeof import("../../generic/base/firstscreen")>,
];
