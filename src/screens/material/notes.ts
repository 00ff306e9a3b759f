/*
 * Shows a student's notes as a list, and a single note in an editor one step deeper. The key of
 * the screen the student came from travels along: the list hands it to the editor and gets it back
 * on return, so its own back button still knows where to lead. Playing a note goes through
 * openResource, except for stored html-like records outside the online product, which are checked
 * here and go straight to the Resource screen.
 */
import {
  ISAVAILABLE_HTML_TYPE,
  NOTES_TITLE,
  OBJECT_CATEGORY,
  OBJECT_VIDEO,
  RESOURCE_FORMAT,
  RESOURCE_TYPE_ASSIGNMENT,
  RESOURCE_TYPE_HTML,
} from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { readRecord } from "../../core/objectstore";
import { parse, platform } from "../../native";
import type { PlacedNote } from "../../services/catalogue/notes";
import { Resource, Subject } from "../../services/catalogue/records";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { checkResourceStatus } from "../../shell/access/access";
import { MavrinView } from "../../shell/frame/mavrinview";
import { renderNotesList } from "../../shell/frame/menus/notes";
import { hideFooter } from "../../shell/places/footer";
import { showNoteEditor } from "../../widgets/notes/noteeditor";
import { openResource } from "../resource/openresource";

abstract class NotesView<P extends unknown[]> extends MavrinView<P> {
  /** The key of the screen whose menu has opened the notes. */
  protected caller: string | undefined;

  override getTitle(): string {
    return NOTES_TITLE;
  }

  protected override getHeader() {
    return { search: false, rightMenu: false as const };
  }

  protected override setCustomStyles(): void {
    hideFooter();
  }
}

/** The student's notes on the lectures of the open chapter, else of the open subject. */
export class NotesListView extends NotesView<[caller?: string]> {
  /**
   * The default counts when no caller came with the load. NotesItem hands its caller back, so a
   * return from the editor keeps the first one.
   */
  protected override renderContent(caller: string | undefined = CONTROLLER.activeViewName): void {
    this.caller = caller;
    renderNotesList({
      play: (note) => this.play(note),
      edit: (note) => CONTROLLER.loadView("NotesItem", note, caller),
    });
  }

  override onBack(): void {
    const { catid, courseid } = CONTROLLER.place;
    // Back leads to the chapter if its menu opened the notes and it is still open. Otherwise the
    // place keeps nothing but the subject.
    if (this.caller === "Course" && courseid) return CONTROLLER.loadView("Course", courseid);
    // Without this the subject's notes would be those of the chapter that was left.
    CONTROLLER.enter({ catid });
    if (catid) CONTROLLER.loadView("Category", catid);
    else CONTROLLER.loadView("AllSubjects");
  }

  private play(note: PlacedNote): void {
    const { catid, groupid, courseid, chapterid, resourceid, supportdoc, duration } = note;
    const place = { catid, groupid, courseid, chapterid, resourceid, supportdoc };
    const params = { ...place, duration, mode: "notes" as const };
    const record = readRecord(OBJECT_VIDEO, resourceid, Resource);
    // A missing record also goes to openResource, which checks access itself. The html road
    // bypasses that check and so needs mayOpenHtml first.
    if (!record || !isHtmlLike(record.type) || USER_PRODUCT_TYPE === "online") openResource(params);
    else if (mayOpenHtml(record, courseid, catid)) CONTROLLER.loadView("Resource", params);
  }
}

export class NotesItemView extends NotesView<[note: PlacedNote, caller?: string]> {
  protected override renderContent(note: PlacedNote, caller?: string): void {
    this.caller = caller;
    const content = document.getElementById("content_wrapper");
    if (content) showNoteEditor(content, note, () => this.onBack());
  }

  override onBack(): void {
    CONTROLLER.loadView("NotesList", this.caller);
  }
}

function isHtmlLike(type: string): boolean {
  // The anchors hold for html alone: by this pattern HTML matches and html5 doesn't, while scorm
  // counts anywhere in the type.
  return type === RESOURCE_TYPE_HTML || type === RESOURCE_TYPE_ASSIGNMENT || /^html$|scorm/i.test(type);
}

function mayOpenHtml(record: Resource, courseid: string, catid: string): boolean {
  const { nid, youtube_id, type } = record;
  if (type.toLowerCase() === "html" && !platform.getNetworkState()) return true;
  const file = platform.isContentAvailable(
    nid,
    youtube_id,
    RESOURCE_FORMAT,
    USER_PRODUCT_TYPE,
    ISAVAILABLE_HTML_TYPE,
  );
  // A missing file status becomes an empty string, which isn't in the list, so the access check
  // below decides.
  if (["Available", "In Progress"].includes(parse(file)?.filestatus ?? "")) return true;
  const tid = readRecord(OBJECT_CATEGORY, catid, Subject)?.tid;
  return checkResourceStatus(record, courseid, tid, { isPlaying: true });
}
