import type { Page } from "playwright";

/** Fills as the page goes: logged and uncaught errors, breaches of its policy, and files that the build lacks. */
export async function watchErrors(page: Page) {
  const errors: string[] = [];
  page.on("pageerror", (error) => errors.push(error.stack || `${error.name}: ${error.message}`));
  page.on("console", (message) => {
    if (message.type() !== "error") return;
    const { url } = message.location();
    if (!message.text().startsWith("Failed to load resource")) errors.push(message.text());
    // Other servers may fail, and the app has to bear that.
    else if (url.includes("/app/Mavrin2/")) errors.push(`Missing: ${url}`);
  });
  // The browser logs nothing of a breach whose exception the page catches.
  await page.addInitScript(() =>
    addEventListener("securitypolicyviolation", ({ violatedDirective, blockedURI }) =>
      console.error(`Against the policy's ${violatedDirective}: ${blockedURI}`),
    ),
  );
  return errors;
}
