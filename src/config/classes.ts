import { STATIC_SERVER } from "./addresses";

export interface Stream {
  title: string;
  /** The name under which the portal keeps the stream. */
  streamtitle: string;
  /** The address of a picture, or "". */
  image: string;
  /** Titles of groups, separated by commas. */
  groups?: string;
  /** Path and query of the search page on the institute's store. */
  buy_now: string;
}

export interface StudentClass {
  title: string;
  image: string;
  /** The titles of the class's own groups, where there is no stream to choose. */
  groups?: string;
  streams: Stream[];
}

const JEE_XII = "Class XII & Class XII Pass Premium JEE(Main)";
const JEE_XI = "Class XI Premium JEE(Main)";

/** The classes that a new student chooses from. */
export const APP_USER_CLASSES: { classes: StudentClass[] } = {
  classes: [
    studentClass("12th Pass", "twelth-plus", [
      medical(
        "Class XII Premium AIPMT(Medical),Class XII Premium NEET(Medical)-VER2,Class XII Premium NEET (Medical)-VER2",
      ),
      ...jee(JEE_XII),
    ]),
    studentClass("12th Class", "twelth", [
      medical(
        "Class XII Premium AIPMT(Medical),Class XII Premium NEET (Medical)-VER2,Class XII Premium NEET(Medical)-VER2",
      ),
      ...jee(JEE_XII),
      {
        title: "Board",
        streamtitle: "Board",
        image: picture("boardicon"),
        groups: "Class XII Premium Board",
      },
    ]),
    studentClass("11th Class", "eleventh", [
      medical("Class XI Premium AIPMT(Medical),Class XI Premium NEET (Medical)-VER2"),
      ...jee(JEE_XI),
    ]),
    { ...studentClass("10th Class", "tenth", foundation()), groups: "Class X Premium Foundation" },
    { ...studentClass("9th Class", "nineth", foundation()), groups: "Class IX Premium Foundation" },
    { ...studentClass("8th Class", "eight", foundation()), groups: "Class VIII Premium Foundation" },
  ],
};

function studentClass(title: string, image: string, streams: Omit<Stream, "buy_now">[]): StudentClass {
  return {
    title,
    image: picture(image),
    streams: streams.map((stream) => ({ ...stream, buy_now: search(title, stream.title) })),
  };
}

function medical(groups: string) {
  return { title: "Medical", streamtitle: "AIPMT(Medical)", image: picture("medical"), groups };
}

function jee(groups: string) {
  return [
    { title: "JEE (Main)", streamtitle: "JEE(Main)", image: picture("jee-main"), groups },
    { title: "JEE (Main & Adv)", streamtitle: "JEE(Main)", image: picture("jee-adv"), groups },
  ];
}

function foundation() {
  return [{ title: "Foundation", streamtitle: "Foundation", image: "" }];
}

function picture(name: string): string {
  return `${STATIC_SERVER}/mobiledata/images/${name}.png`;
}

function search(title: string, stream: string): string {
  return `/search?${new URLSearchParams({ field_product_class: title, field_product_stream: stream })}`;
}
