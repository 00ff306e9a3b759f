import { Portal } from "./portal";

export type { Portal };

export function createPortal(_storage?: Storage) {
  return new Portal({ "/api/gettime": () => [200, [{ time: Math.floor(Date.now() / 1000) }]] });
}
