import type { App } from "../kit/app";

/** Whether the key closes the app. It also leads out of the shop and other sites, which don't listen to it. */
export async function back(app: App) {
  const closings = () => app.device((device) => device.calls("closeApplication").length);
  const before = await closings();
  if (await app.page.evaluate("typeof handleBackClick === 'function'")) await app.back();
  else await app.page.goBack();
  return (await closings()) > before;
}

/** Returns nothing when the page has gone meanwhile, as with each start of the app and each visit to a site. */
export async function unlessLeft<Result>(work: Promise<Result>) {
  return work.catch((error: Error) => {
    if (!/context was destroyed|because of a navigation/.test(error.message)) throw error;
    return undefined;
  });
}
