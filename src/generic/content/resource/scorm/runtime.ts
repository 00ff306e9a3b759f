import type { Cmi } from "../../../services/resource";

export type Version = "1.2" | "2004";

export interface Runtime {
  /** What a package looks for in the windows above it. */
  globals: object;
  /** What the package has stored; nothing until it has begun. */
  data(): Cmi | undefined;
  onCommit(run: () => void): void;
}

/** The run-time sends nothing anywhere, and logs nothing. */
const SETTINGS = { lmsCommitUrl: false, logLevel: 5 } as const;

/** Its modules export their class by name, though their types declare it as the default. */
const classes = (module: Promise<unknown>) => module as Promise<typeof import("scorm-again")>;

export async function startRuntime(
  version: Version,
  learner: { id: string; name: string },
  stored?: Cmi,
): Promise<Runtime> {
  const isOld = version === "1.2";
  const api = isOld
    ? new (await classes(import("scorm-again/scorm12"))).Scorm12API(SETTINGS)
    : new (await classes(import("scorm-again/scorm2004"))).Scorm2004API(SETTINGS);
  const { id, name } = learner;
  api.loadFromJSON(
    isOld
      ? {
          ...stored,
          core: { ...nextSession(stored?.core as Cmi | undefined), student_id: id, student_name: name },
        }
      : { ...nextSession(stored), learner_id: id, learner_name: name },
    "cmi",
  );
  return {
    globals: isOld ? { API: api } : { API_1484_11: api },
    data: () => (api.isNotInitialized() ? undefined : (api.renderCommitCMI(false, true) as { cmi: Cmi }).cmi),
    onCommit(run) {
      for (const call of isOld ? ["LMSCommit", "LMSFinish"] : ["Commit", "Terminate"]) api.on(call, run);
    },
  };
}

/** Whether the package calls the learner done; only the newer version splits that in two. */
export function isCompleted(cmi: Cmi = {}): boolean {
  const { lesson_status, completion_status, success_status } = { ...cmi, ...(cmi.core as Cmi) };
  return [lesson_status, completion_status, success_status].some(
    (status) => status === "completed" || status === "passed",
  );
}

/** The back key gives a package no time to say that it is only suspended, so silence means the same. */
function nextSession(last?: Cmi): Cmi {
  if (!last) return { entry: "ab-initio" };
  const { exit, session_time: _, ...kept } = last;
  return { ...kept, entry: !exit || exit === "suspend" ? "resume" : "" };
}
