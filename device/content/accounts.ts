import { APP_USER_GROUPS } from "../../src/config/groups";
import type { Product } from "../../src/services/catalogue/records";

/** The portal may take a while to list what was paid: until then, by its clock in milliseconds, nobody sees it. */
type Purchase = Product & { listedFrom?: number };

/** An account as the portal keeps it. */
export interface Account {
  uid: string;
  username: string;
  email: string;
  mobile: string;
  /** In clear text: these students do not exist. */
  password: string;
  firstname: string;
  lastname: string;
  /** Unix seconds. */
  created: string;
  groups: string[];
  products: Purchase[];
  /** "0" for a blocked account. */
  user_status: "0" | "1";
  rollno_status: string;
  user_preference: "0" | "1";
}

const MEDICAL = "233758";
const JEE = "218151";

/** The product's type says how its content comes: "online", "sdcard", or neither for both ways. */
export function product(nid: string, title: string, type: string, groups: string[]): Product {
  const group_data = Object.fromEntries(
    APP_USER_GROUPS.filter((group) => groups.includes(group.nid)).map((group) => [group.nid, group.title]),
  );
  return {
    nid,
    title,
    type,
    model: `MAV-${nid}`,
    groups,
    group_data,
    expiry: "2030-03-31 00:00:00",
    watch_hours: "",
  };
}

export function newAccount(fields: Pick<Account, "uid" | "email" | "firstname"> & Partial<Account>): Account {
  return {
    username: fields.email,
    mobile: "",
    password: "student",
    lastname: "",
    created: "1546300800",
    groups: [],
    products: [],
    user_status: "1",
    rollno_status: "",
    user_preference: "0",
    ...fields,
  };
}

/** The accounts of a new portal; all have the password "student". */
export const sampleAccounts: Account[] = [
  newAccount({
    uid: "999",
    username: "20260001",
    email: "20260001@students.example.com",
    mobile: "9000000060",
    firstname: "Nikhil",
    lastname: "Rao",
    groups: [JEE],
    products: [
      { ...product("504", "Engineering at the Institute, Class XII", "course", [JEE]), watch_hours: "200" },
    ],
  }),
  newAccount({
    uid: "1001",
    email: "student@example.com",
    mobile: "9000000001",
    firstname: "Asha",
    lastname: "Verma",
    groups: [MEDICAL, JEE],
    products: [product("501", "Medical and Engineering, Class XII", "course", [MEDICAL, JEE])],
  }),
  newAccount({
    uid: "1002",
    email: "online@example.com",
    mobile: "9000000002",
    firstname: "Ravi",
    lastname: "Nair",
    groups: [JEE],
    products: [product("502", "Engineering Online, Class XII", "course online", [JEE])],
  }),
  newAccount({
    uid: "1003",
    email: "card@example.com",
    mobile: "9000000003",
    firstname: "Meera",
    lastname: "Das",
    groups: [MEDICAL],
    products: [product("503", "Medical on Memory Cards, Class XII", "course sdcard", [MEDICAL])],
  }),
  newAccount({ uid: "1004", email: "noproducts@example.com", mobile: "9000000004", firstname: "Kabir" }),
  newAccount({
    uid: "1005",
    email: "blocked@example.com",
    mobile: "9000000005",
    firstname: "Tara",
    groups: [MEDICAL],
    user_status: "0",
  }),
  newAccount({
    uid: "1000",
    email: "newcomer@example.com",
    mobile: "9000000000",
    firstname: "Isha",
    created: "1767225600",
    groups: [MEDICAL],
    products: [{ ...product("500", "Medical, 50 Hours", "course", [MEDICAL]), watch_hours: "50" }],
  }),
];
