import type { Entry } from "../core/registry";

/** The data services by key. `services` names those that a service asks for in turn. */
export const SERVICECONFIG = {} satisfies Record<string, Entry<object>>;

export type ServiceKey = keyof typeof SERVICECONFIG;
export type Services = {
  [K in ServiceKey]: InstanceType<Awaited<ReturnType<(typeof SERVICECONFIG)[K]["load"]>>>;
};
