import { HostedView } from "./peersyncview";

/** Base for a screen that leaves the header as it is, and gives it no title. */
export abstract class quenboView<P extends unknown[] = []> extends HostedView<P> {}
