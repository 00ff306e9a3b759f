import { guard } from "../../native/guard";
import * as languages from "./languages";
import * as analyses from "./operations/analyses";
import * as attempts from "./operations/attempts";
import * as consent from "./operations/consent";
import * as questions from "./operations/questions";
import * as quizzes from "./operations/quizzes";
import * as registration from "./operations/registration";
import * as testseries from "./operations/testseries";
import * as upload from "./operations/upload";

const operations = {
  ...quizzes,
  ...questions,
  ...languages,
  ...attempts,
  ...registration,
  ...consent,
  ...testseries,
  ...analyses,
  ...upload,
};

/** Quizzes, their questions and the student's attempts, from the device and the portal. Each duty is a module. */
export const MobileQuizService = class {
  constructor() {
    for (const [name, operation] of Object.entries<(...values: never[]) => unknown>(operations)) {
      Reflect.set(this, name, guard(name, operation));
    }
  }
} as new () => typeof operations;
