import { beforeEach } from "vitest";
import { install } from ".";

/** The device of the tests: empty before each test, and it answers without delay. */
export const device = install({ latency: 0, downloadSeconds: 1 });

beforeEach(() => device.reset());
