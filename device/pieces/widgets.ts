/*
 * Builds a record of widgets with sample data, each of which can be drawn alone in a page. The
 * templates record holds functions, and the exported record wraps each of them in a piece that
 * calls it and draws the result inside a main element. Handlers answer a tap with a dialog or a
 * new state, so that the effect of a tap can be seen.
 */
import { html, type TemplateResult } from "lit-html";
import { corvane_dialog_show } from "../../src/core/dialogs";
import { PAGE_LIFE } from "../../src/core/life/life";
import { notice } from "../../src/core/markup/notice";
import { drawTemplate } from "../../src/core/markup/templates";
import { corvaneBarChart, corvaneLineChart, corvanePieChart } from "../../src/widgets/charts/charts";
import { gauge } from "../../src/widgets/charts/gauge";
import { carousel } from "../../src/widgets/controls/carousel";
import { downloadButton, showDownloadState } from "../../src/widgets/controls/downloadbutton";
import { dropdown } from "../../src/widgets/controls/dropdown";
import { groupTabs } from "../../src/widgets/controls/grouptabs";
import { posterButton } from "../../src/widgets/controls/poster";
import { field, mobileField, passwordField } from "../../src/widgets/form/fields";
import { form, showFieldError, showFormError } from "../../src/widgets/form/form";
import { classList } from "../../src/widgets/lists/classlist";
import type { Piece } from ".";

const COLOURS = ["#0f7a6c", "#b4541a", "#62439a"];
/**
 * Shared by the pie chart and the figures: both series need one number for each label, in this
 * order.
 */
const labels = ["Physics", "Chemistry", "Biology"];
const figures = {
  title: "Marks",
  labels,
  series: [
    { label: "You", data: [64, 48, 80], colours: ["#0077b8"] },
    { label: "Topper", data: [92, 88, 96], colours: ["#b4541a"] },
  ],
};

/**
 * The nid is the position in the list as text, "0" and "1", which lets the group tabs find the
 * class again by index.
 */
const classes = ["Class XI", "Class XII"].map((title, place) => ({ nid: `${place}`, title, image: "" }));
const tell = (what: { title: string }) => corvane_dialog_show(what.title);

/**
 * Shows one error at a time: an empty email comes first, then an empty mobile number. With both
 * filled in, the form always ends with the error for the whole form, so all three messages can be
 * reached.
 */
const signIn = () =>
  form(
    html`${field({ id: "email", label: "Email", keyboard: "email" })}${mobileField("Mobile")}${passwordField("new-password")}`,
    "Go on",
    ({ email, mobile }) => {
      if (!email) showFieldError("email", "Please enter your email");
      else if (!mobile) showFieldError("mobile", "Please enter your mobile number");
      else showFormError("This account is taken.");
    },
  );

/** A tap shows the next state. */
function download() {
  // The states form a ring: download, inprogress, delete and then download again. A tap that comes
  // without a state counts as "delete" and so leads to "download".
  const next = { download: "inprogress", inprogress: "delete", delete: "download" } as const;
  return downloadButton("1", (state = "delete") =>
    showDownloadState("1", { state: next[state], percent: 40 }),
  );
}

/**
 * Functions rather than finished widgets, so that nothing is built on import and each drawing
 * calls its builder anew.
 */
const templates: Record<string, () => TemplateResult | HTMLElement | symbol> = {
  form: signIn,
  dropdown: () =>
    dropdown({ id: "choice", className: "group_banner", chosen: classes[0], choices: classes, choose: tell }),
  // The tabs expect the title under another name, and hand back only the nid, which Number turns
  // into the index of the class.
  groupTabs: () =>
    groupTabs(
      classes.map(({ nid, title }) => ({ nid, grouptitle: title })),
      "0",
      (nid) => tell(classes[Number(nid)]),
    ),
  classList: () => classList(classes, tell),
  notice: () => notice("bell", "No News", ["Look again", () => tell({ title: "Still none" })]),
  poster: () =>
    posterButton("Electric Charges", "/device/media/poster.png", () => tell({ title: "Plays" }), 40),
  downloadButton: download,
  carousel: () =>
    carousel([{ banner: "../images/banner1.png" }, { banner: "../images/banner2.png" }], PAGE_LIFE),
  gauge: () => gauge(64, "Score"),
  // The values come from the positions, so Physics gets 1, Chemistry 2 and Biology 3, with one
  // colour for each.
  pieChart: () =>
    corvanePieChart(
      "Time spent",
      labels.map((label, place) => ({ label, value: place + 1 })),
      COLOURS,
      PAGE_LIFE,
    ),
  barChart: () => corvaneBarChart(figures, { legend: true }, PAGE_LIFE),
  lineChart: () => corvaneLineChart(figures, { legend: true }, PAGE_LIFE),
};

export const widgets: Record<string, Piece> = Object.fromEntries(
  Object.entries(templates).map(([name, content]) => [
    name,
    (place) => drawTemplate(html`<main class="page">${content()}</main>`, place),
  ]),
);
