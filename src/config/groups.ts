/** The groups of the institute: a class and a stream each. */
export const APP_USER_GROUPS = [
  { nid: "218151", title: "Class XII & Class XII Pass Premium JEE(Main)" },
  { nid: "218152", title: "Class XI Premium JEE(Main)" },
  { nid: "226489", title: "Class XI Premium AIPMT(Medical)" },
  { nid: "233758", title: "Class XII Premium AIPMT(Medical)" },
  { nid: "3018441", title: "Class XII Premium NEET (Medical)-VER2" },
  { nid: "3018442", title: "Class XI Premium NEET (Medical)-VER2" },
  { nid: "241904", title: "Class XII Premium Board" },
  { nid: "252310", title: "Class X Premium Foundation" },
  { nid: "252311", title: "Class IX Premium Foundation" },
  { nid: "252312", title: "Class VIII Premium Foundation" },
];

/** Two groups of one kind make up a premium course of two years. */
export const MAIN_PREMIUM_GROUPS = [
  { nid: "218152", title: "Class XI", class: "jee" },
  { nid: "218151", title: "Class XII", class: "jee" },
  { nid: "226489", title: "Class XI", class: "aipmt" },
  { nid: "233758", title: "Class XII", class: "aipmt" },
];
