import type { ScreenKey } from "../../core/tables";
import type { Products } from "../../services/store/buynow";
import type { StoreProduct } from "../../services/store/records";
import type { VersionKey } from "./catalogue/versions";
import type { Kind } from "./home/kinds";

declare module "../../core/variables" {
  interface Variables {
    // The list that the student has chosen, and its products where they were fetched before it opened.
    coursetype: Kind;
    coursetitle: string;
    coursescontents: Products;
    testseriescontents: Products;

    // The product that a link asks for.
    curr_pid: string;
    sub_type: string;

    // What a screen of details shows.
    currentproduct: StoreProduct;
    activesubtype: VersionKey;
    test_collection: Flag;

    /** Where back leads from the cart. */
    buynowpreviousview: ScreenKey;
    // What the cart tells the billing, in rupees with commas: the total, and the registration charges within it.
    subtotal: string;
    prodcost: string;
  }
}
