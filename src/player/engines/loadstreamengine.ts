/** The engine for streams is most of a lecture's code. One from a file never waits for it. */
export const loadStreamEngine = async () => (await import("./streamengine")).streamEngine;
