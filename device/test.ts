import { beforeEach } from "vitest";
import { tapRule } from "../src/core/dom/taps";
import { patience } from "../src/core/registry";
import { install } from ".";
import { watchErrors } from "./errors";

declare global {
  interface Window {
    expectError?: ReturnType<typeof watchErrors>;
  }
}

// This module runs as a set-up file and again where a test imports it; both mean the same device and the same log.
window.expectError ??= watchErrors();

/** The device of the tests: empty before each test, it answers without delay and keeps all in memory. */
export const device = window.device ?? install({ persistent: false, latency: 0, downloadSeconds: 1 });

/** This test must log an error with that text, once or more. Any other logged error fails it. */
export const expectError = window.expectError;

// The development server brings the app's modules one by one, and the machine may be busy.
patience.milliseconds = 60_000;

tapRule.isOn = false;

beforeEach(() => device.reset());
