/*
 * Causes each kind of error on purpose and waits until the watcher has noted it. The watcher is
 * set up before the restart, because its script for policy breaches only enters pages loaded
 * later.
 */
import { expect, road } from "./kit";
import { watchErrors } from "./kit/errors";

/**
 * The void keeps evaluate from receiving the rejected promise and failing itself.
 */
const faults: [script: string, noticed: RegExp][] = [
  ["console.error('logged')", /logged/],
  ["void setTimeout(() => { throw new Error('thrown') })", /thrown/],
  ["void Promise.reject(new Error('rejected'))", /rejected/],
  [
    "document.head.append(Object.assign(document.createElement('script'), { text: '1' }))",
    /policy's script-src/,
  ],
  ["new Image().src = '../images/none.png'", /Missing: .*none\.png/],
];

road(
  "the build runs under its policy, and no kind of error goes unnoticed",
  async (app) => {
    const errors = await watchErrors(app.page);
    await app.restart();
    for (const [script, noticed] of faults) {
      await app.page.evaluate(script);
      await expect.poll(() => errors.join()).toMatch(noticed);
    }
  },
  { expectedErrors: /logged|thrown|rejected|script-src|none\.png/ },
);
