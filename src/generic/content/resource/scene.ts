import { id, list, record, type Shaped, text } from "../../../core/shape";
import { Resource } from "../../../services/catalogue/records";
import type { ContentParams } from "../../access/opencontent";

/** Subject, group and topic may be left to the content's own record. */
export type Opening = Pick<ContentParams, "resourceid"> & Partial<ContentParams>;

export type Caption = Shaped<typeof Caption>;
const Caption = record({ nid: id, changed: text });

const Details = record({
  subject: list(id),
  group: list(id),
  topic: list(id),
  captions: list(Caption),
  /** The markup of a page. */
  description: text,
});

export type Content = Resource & Shaped<typeof Details>;
export const Content = (value: unknown) => Details(Resource(value)) as Content | undefined;

/** A content on display, for as long as its screen lives. */
export interface Scene {
  params: ContentParams;
  resourceMeta: Content;
  life: AbortSignal;
  /** Opens the next content (1) or the previous one (-1), also once a quiz has taken over. */
  move(step: 1 | -1, autonext?: boolean): void;
  /** Goes back, for a content that can't be shown or is shown elsewhere. */
  leave(): void;
}

declare module "../../../core/variables" {
  interface Variables {
    activeresourceparams: ContentParams;
  }
}
