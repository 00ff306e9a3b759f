import { guard } from "./guard";

/** A deployment's own script may have put a chat on the page, with this function to hide it. */
export function hideChat(): void {
  const hide: unknown = Reflect.get(window, "hideChat");
  if (typeof hide === "function") guard("hideChat", () => hide())();
}
