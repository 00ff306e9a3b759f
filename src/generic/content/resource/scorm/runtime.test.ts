import { expect, test } from "vitest";
import type { Cmi } from "../../../services/resource";
import { startRuntime, type Version } from "./runtime";

type Api = Record<string, (...values: string[]) => string>;

test.each([
  ["1.2", "API", "LMS", "cmi.core", "lesson_location", "student_name", "00:01:00", "00:02:00"],
  ["2004", "API_1484_11", "", "cmi", "location", "learner_name", "PT1M", "PT2M"],
])(
  "a %s package goes on with what it has told",
  async (version, global, prefix, core, place, name, minute, total) => {
    async function session(stored?: Cmi) {
      const runtime = await startRuntime(version as Version, { id: "1", name: "Asha" }, stored);
      const api = (runtime.globals as Record<string, Api>)[global] as Api;
      const call = (operation: string, ...values: string[]) => api[prefix + operation]?.(...values);
      expect(runtime.data()).toBeUndefined();
      call("Initialize", "");
      call("SetValue", `${core}.session_time`, minute);
      return { runtime, call, get: (element: string) => call("GetValue", element) };
    }

    const first = await session();
    expect([first.get(`${core}.entry`), first.get(`${core}.${name}`)]).toEqual(["ab-initio", "Asha"]);
    first.call("SetValue", `${core}.${place}`, "3");
    first.call("SetValue", "cmi.suspend_data", "a=1");
    first.call("SetValue", "cmi.objectives.0.id", "cell");
    first.call("SetValue", "cmi.interactions.0.id", "q1");
    first.call("SetValue", "cmi.interactions.0.type", "true-false");
    let committed = "";
    first.runtime.onCommit(() => {
      committed = JSON.stringify(first.runtime.data());
    });
    expect(first.call("Commit", "")).toBe("true");

    const second = await session(JSON.parse(committed));
    const elements = [
      `${core}.entry`,
      `${core}.${place}`,
      "cmi.suspend_data",
      "cmi.objectives.0.id",
      "cmi.interactions._count",
    ];
    expect(elements.map(second.get).map(String)).toEqual(["resume", "3", "a=1", "cell", "1"]);
    second.call("SetValue", `${core}.exit`, prefix ? "logout" : "normal");
    second.call(prefix ? "Finish" : "Terminate", "");

    const third = await session(second.runtime.data());
    expect([third.get(`${core}.entry`), third.get(`${core}.total_time`)]).toEqual(["", total]);
  },
);
