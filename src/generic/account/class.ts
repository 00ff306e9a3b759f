/*
 * Lets a new learner pick a class, and a stream where the class has several, and registers them
 * with the groups of that choice. The classes come from a file on the static server, whose shapes
 * are checked on arrival. If it can't be had, the learner returns to the form.
 */
import { html } from "lit-html";
import { STATIC_SERVER } from "../../config/addresses";
import { corvane_dialog_show } from "../../core/dialogs";
import { makeHttpGetCall } from "../../core/portal";
import { id, list, record, type Shaped, text } from "../../core/shape";
import { platform } from "../../native";
import { classes, classList } from "../../widgets/lists/classlist";
import { renderHeader } from "../base/header";
import { INTERNET_ERROR } from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { EntryView } from "./entryview";
import { registerUser } from "./registration";

const FOLDER = `${STATIC_SERVER}/mobiledata/`;
/**
 * An empty name stays empty; otherwise the address of the bare folder would pass for a picture.
 */
const image = (name: unknown) => text(name) && FOLDER + text(name);
/** Titles of groups, joined by commas. */
const groups = (titles: unknown) => list(id)(titles)?.join(",");

type Stream = Shaped<typeof Stream>;
const Stream = record({ title: id, streamtitle: text, image, groups });
const ClassFile = record({ classes: list(record({ title: id, image, groups, streams: list(Stream) })) });

export class ClassView extends EntryView {
  protected override renderContent(): void {
    if (!platform.getNetworkState()) return this.#giveUp(INTERNET_ERROR);
    const { status, data } = makeHttpGetCall(`${FOLDER}class.json`, {}, ClassFile);
    // A class without streams is left out, because the tap below relies on a first stream.
    const offered = data?.classes.filter(({ streams }) => streams.length) ?? [];
    if (status !== 200 || !offered.length) {
      return this.#giveUp(
        `Something went wrong. Please try again later or contact ${settings.CLIENT_NAME} support for further assistance.`,
      );
    }
    const list = classes(offered, ({ streams, groups }) => {
      // Two or more streams open the second screen. A single one registers at once, with the
      // groups of the class and the title of that stream.
      if (streams.length > 1) CONTROLLER.loadView("Streams", streams);
      else this.oneTap(200, () => registerUser(groups, streams[0].streamtitle));
    });
    this.renderTemplate(list, "content_wrapper");
  }

  override onBack(): void {
    CONTROLLER.loadView("Register");
  }

  #giveUp(reason: string): void {
    corvane_dialog_show(reason);
    CONTROLLER.loadView("Register");
  }
}

export class StreamsView extends EntryView<[streams: Stream[]]> {
  protected override renderContent(streams: Stream[]): void {
    // The base class shows no header, so this screen draws its own.
    renderHeader("Select Your Stream", { search: false, rightMenu: false });
    const list = classList(streams, ({ groups, streamtitle }) =>
      this.oneTap(200, () => registerUser(groups, streamtitle)),
    );
    this.renderTemplate(html`<main class="page narrow">${list}</main>`, "content_wrapper");
  }

  override onBack(): void {
    // Opens the class screen anew, which fetches the file again.
    CONTROLLER.loadView("Class");
  }
}
