import { html } from "lit-html";
import { SERVER_DOMAIN_OBJECT } from "../../../config/addresses";
import { settings } from "../../../config/settings";
import { closeLayer, openLayer } from "../../../core/dialogs";
import { iconButton } from "../../../core/markup/icons";
import { choice, type Option } from "../fields";
import { openPopup } from "../popup";
import "../store.css";

// Pieces of the store that none of its screens shows at present.

/** What to do when the papers for an enrollment can't be uploaded now. */
export function openUnableToUpload(life: AbortSignal): void {
  openPopup(life, {
    title: "UNABLE TO UPLOAD?",
    isSheet: true,
    content: (close) => html`
      <p>In case you are not able to upload your passport size photograph, ID proof or marksheet now:</p>
      <p>*For Online Learning - Kindly upload the same within 5 days. If you fail to do so, your account could be blocked.</p>
      <p>*For PC Learning/Tablet Learning – Kindly email the same at ${settings.CONTACT_US_EMAIL} within 2 days. If you fail to do so, package will not be dispatched</p>
      <p>In case you are unable to upload your passport size photograph, ID proof or marksheet, please log on to
        <strong>${SERVER_DOMAIN_OBJECT.domain_url_without_protocol}</strong> and sign in to complete.</p>
      <button type="button" class="button" @click=${close}>OK</button>`,
  });
}

interface FilterChoices {
  groups: { nid: string; class_name: string }[];
  targetyears: { year: string }[];
}

/** The class's group and the target year; nothing for a list without entries. */
type Filter = Partial<Record<"nid" | "year", string>>;

export function openStoreFilter(
  { groups, targetyears }: FilterChoices,
  apply: (filter: Filter) => void,
): void {
  const radios = (title: string, name: keyof Filter, all: Option[]) => html`
    <section class="panel" role="radiogroup" aria-label=${title}>
      <h3>${title}</h3>${all.map(([value, label], place) => choice("radio", name, value, label, place === 0))}
    </section>`;
  const submit = (event: SubmitEvent) => {
    event.preventDefault();
    apply(Object.fromEntries(new FormData(event.currentTarget as HTMLFormElement)));
    closeLayer(layer);
  };
  const layer = openLayer(
    { class: "store_filter", "aria-label": "FILTER" },
    html`
      <form @submit=${submit}>
        <header class="bar">
          ${iconButton("cancel_filter", "close", "Cancel", () => closeLayer(layer))}
          <h1>FILTER</h1>
          <button type="reset" class="button quiet" hidden>CLEAR</button>
          <button class="button quiet">APPLY</button>
        </header>
        <div class="page narrow">
          ${radios(
            "Class",
            "nid",
            groups.map(({ nid, class_name }) => [nid, class_name]),
          )}
          ${radios(
            "Target Year",
            "year",
            targetyears.map(({ year }) => [year, year]),
          )}
        </div>
      </form>`,
  );
}
