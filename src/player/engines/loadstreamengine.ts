/** The engine for streams is most of the app's code. A lecture from a file never waits for it. */
export const loadStreamEngine = async () => (await import("./streamengine")).streamEngine;
