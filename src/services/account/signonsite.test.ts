import { expect, onTestFinished, test, vi } from "vitest";
import { SITE_SILENT } from "../../config/messages";
import { askSignOnSite } from "./signonsite";

test.each([
  ["never answers", false],
  ["falls silent within its answer", true],
])("a sign-on site that %s fails after a while, and the reason is told", async (_, begins) => {
  vi.useFakeTimers();
  const site = vi.spyOn(window, "fetch").mockImplementation((_url, { signal } = {}) => {
    const silence = new Promise<never>((_, fail) => signal?.addEventListener("abort", fail));
    return begins ? Promise.resolve(new Response(new ReadableStream({ pull: () => silence }))) : silence;
  });
  onTestFinished(() => {
    site.mockRestore();
    vi.useRealTimers();
  });
  const asked = askSignOnSite("https://site.example.com", {});
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await asked).toEqual({ ok: false, answer: { message: SITE_SILENT } });
});
