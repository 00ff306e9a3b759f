/*
 * Keeps the shared test settings but runs only this folder's files.
 */
import app from "../vite.config.js";

export default { test: { ...app.test, include: ["roads/generic/*.{test,try}.ts"] } };
