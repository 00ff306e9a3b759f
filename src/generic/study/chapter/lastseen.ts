import { html, nothing } from "lit-html";
import { safeHtml } from "../../../core/markup/safehtml";
import { readRecord } from "../../../core/objectstore";
import { Resource } from "../../../services/catalogue/records";
import { posterButton } from "../../../widgets/controls/poster";
import { OBJECT_VIDEO } from "../../config/constants";
import { CONTROLLER } from "../../controller";
import { contentsOfTopic } from "../../groups/groups";
import { lengthOf } from "./topicrule";
import "../../../widgets/lists/lastseen.css";

interface LastSeen {
  content: Resource;
  chapterid: string;
  courseid: string;
  status: "Last Seen" | "Get Started";
}

type Topic = Pick<LastSeen, "chapterid" | "courseid">;

/** What was viewed last; before that, and when it has gone, the first content of the first topic. */
export function lastSeen(
  viewing: (Topic & { resourceid: string }) | undefined,
  first: Topic,
): LastSeen | undefined {
  const seen = viewing && readRecord(OBJECT_VIDEO, viewing.resourceid, Resource);
  const content = seen ?? contentsOfTopic(first.chapterid)[0];
  const { chapterid, courseid } = seen ? viewing : first;
  return content && { content, chapterid, courseid, status: seen ? "Last Seen" : "Get Started" };
}

interface Card {
  title: string;
  /** Follows the length of a video. */
  unit?: string;
  download?: unknown;
  open(button: Element): void;
}

export const lastSeenCard = ({ content, status }: LastSeen, { title, unit, download, open }: Card) => html`
  <article id="video_image_wrapper" class="card last_seen">
    ${posterButton(title, CONTROLLER.getService("ContentUtils").getResourcePosterPath(content.nid), open)}
    <h2 id="resource_title" class="resource_title">${safeHtml(title, "text")}</h2>
    <div class="actions">
      <p class="soft">
        <span id="video_status">${status}</span>
        ${content.type === "Video" && lengthOf(content) ? html`<span id="resource_duration">${lengthOf(content)}${unit}</span>` : nothing}
      </p>
      ${download}
    </div>
  </article>`;
