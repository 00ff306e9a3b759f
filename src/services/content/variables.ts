/*
 * Types two more shared variables by declaration merging; it adds nothing at run time.
 */
import type { PlayMode } from "./playback";

declare module "../../core/variables" {
  interface Variables {
    resourcemode: PlayMode;
    /** Renditions and their addresses. */
    activeresourcepath: Record<string, string>;
  }
}
