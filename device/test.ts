import { beforeEach } from "vitest";
import { install } from ".";

/**
 * The device of the tests: empty before each test, and it answers without delay.
 * This module runs as a set-up file and again where a test imports it; both mean the same device.
 */
export const device = window.device ?? install({ latency: 0, downloadSeconds: 1 });

beforeEach(() => device.reset());
