import type { Stream } from "../../config/classes";

declare module "../../core/variables" {
  interface Variables {
    // A registration, until its last step sends it.
    /** JSON text. */
    userJson: string;
    userclass: string;
    userstream: string;
    usergroups: string;
    selectedClassStream: Stream;
    survey_answer: string[];
    /** "0" for videos first, "1" for tests first. */
    user_preference: "0" | "1";
    dorvikstudent: Flag;
    /** JSON text. */
    userdatainfo: string;
  }
}
