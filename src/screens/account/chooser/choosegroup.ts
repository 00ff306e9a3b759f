/*
 * Lists the groups that both the portal's list and the stored products name, sorted by nid, with
 * the one in use marked. A tap goes through the base class to the group switch, which gets the nid
 * and does the rest.
 */
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { sortJSONArray } from "../../../core/lists";
import { platform, stringify } from "../../../native";
import { storedProducts } from "../../../services/account/products";
import { chosenGroup } from "../../../session/chosengroup";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { switchGroup } from "../../../shell/entry/groupswitch";
import { ChooserView } from "./chooserview";
import type { ClassEntry } from "./classentries";

/** The student changes to the content of another group that they have bought. */
export class ChooseGroupView extends ChooserView {
  override getTitle(): string {
    return "Choose Group";
  }

  protected override renderContent(): void {
    // Written only while the preference is empty, so later visits keep the groups of the first one
    // even if the session's list has changed since.
    if (!platform.getPreference("bootstrappedDbGroups")) {
      platform.setPreference("bootstrappedDbGroups", stringify(OBJECT_USER_GROUPS));
    }
    this.renderChoices(sortJSONArray(this.getUserGroups(), "nid"), chosenGroup());
  }

  protected override choose(nid: string): Promise<void> {
    return switchGroup(nid, { institute: "dorvik" });
  }

  /** The student's groups that the portal knows, each under the title that the first of its products gives it. */
  private getUserGroups(): ClassEntry[] {
    // A group that no product names yields an empty array, which flatMap drops, so it gets no row.
    // With no list at all the result is empty, and when offline the dialog's button leads back.
    const products = storedProducts();
    const known = CONTROLLER.getService("Group").getPortalGroups();
    if (!known && !platform.getNetworkState())
      corvane_dialog_show("Internet is required", () => this.onBack());
    return (known ?? []).flatMap(({ nid, title }) => {
      const product = products.find(({ groups }) => groups.includes(nid));
      return product ? { nid, title: product.group_data[nid] ?? title } : [];
    });
  }
}
