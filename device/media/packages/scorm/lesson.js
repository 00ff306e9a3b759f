/**
 * Shows a four-step lesson, taking its starting step from the SCORM 1.2 API of a surrounding
 * window and writing it back on pagehide; without an API it starts at the first step.
 */
const STEPS = [
  "The membrane decides what enters the cell.",
  "The nucleus keeps its plans.",
  "The mitochondria give it energy.",
  "You have seen all three parts.",
];

function findApi(view) {
  try {
    return view.API ?? (view === view.parent ? undefined : findApi(view.parent));
  } catch {
    // A parent of another origin throws on access, which counts as having no API.
    return undefined;
  }
}

const api = findApi(window);
api?.LMSInitialize("");
const isResumed = api?.LMSGetValue("cmi.core.entry") === "resume";
/**
 * The place is stored as a zero-based index: "2" resumes at Step 3 of 4.
 */
let step = isResumed ? Number(api.LMSGetValue("cmi.core.lesson_location")) : 0;

function show() {
  document.querySelector("h1").textContent = `Step ${step + 1} of ${STEPS.length}`;
  document.querySelector("p").textContent = STEPS[step];
  document.querySelector("button").hidden = step === STEPS.length - 1;
}

document.querySelector("button").addEventListener("click", () => {
  step += 1;
  show();
});

// Like many real packages, it tells its place only when it is left.
addEventListener("pagehide", () => {
  api?.LMSSetValue("cmi.core.lesson_location", String(step));
  api?.LMSSetValue("cmi.core.lesson_status", step === STEPS.length - 1 ? "completed" : "incomplete");
  api?.LMSSetValue("cmi.core.exit", "suspend");
  api?.LMSFinish("");
});
show();
