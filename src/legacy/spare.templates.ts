import { classes as classPage } from "../widgets/lists/classlist";

interface NumberedClass {
  nid: string;
  title: string;
  image: string;
}

/** The older list of classes, for a screen whose classes have ids. */
export const classes = (entries: NumberedClass[], choose: (entry: NumberedClass) => void) =>
  classPage(entries, choose, { more: "just a few more details.", title: "Select your Class" });
