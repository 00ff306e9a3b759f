import { runnerImport } from "vite";

// Older versions of Node.js run no TypeScript by themselves.
await runnerImport("./roads/days/days.ts");
