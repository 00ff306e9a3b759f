/*
 * Serves the list of classes with their streams, and answers a password reset by whether the
 * account exists. The reset changes nothing in the account.
 */
import type { Routes, Surroundings } from "../routes";

/**
 * Sends the title under two names and builds the image path from a bare name: "medical" gives
 * "images/medical.png".
 */
const stream = (title: string, image: string, groups: string) => ({
  title,
  streamtitle: title,
  image: `images/${image}.png`,
  groups,
});

const classes = [
  {
    title: "Class XII",
    image: "images/twelth.png",
    streams: [
      stream("Medical", "medical", "Class XII Premium AIPMT(Medical)"),
      stream("Engineering", "jee-main", "Class XII & Class XII Pass Premium JEE(Main)"),
    ],
  },
  {
    title: "Class X",
    image: "images/tenth.png",
    groups: "Class X Premium Foundation",
    streams: [stream("Foundation", "tenth", "")],
  },
];

/** What only the generic screens ask for. */
export const routes = ({ accounts }: Surroundings): Routes => ({
  "/static/mobiledata/class.json": () => [200, { classes }],
  "/api/reset/password": ({ body }) => [accounts.named(body.email) ? 200 : 404],
});
