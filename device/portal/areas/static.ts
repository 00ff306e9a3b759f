/*
 * Provides the JSON files that the app reads from a static server, as fixed answers by path. They
 * cover the notice for blocked users, banners, solutions, the app version and the text for
 * sharing. None of them depends on the request.
 */
import type { BannerFile, SolutionFile } from "../../../src/services/account/user";
import type { Routes } from "../routes";

/**
 * Both files below get one entry for each of these, so a stream added here appears in the banners
 * and in the solutions.
 */
const streams = ["JEE(Main)", "Medical"];

/**
 * The class title is a key inside the single entry of the list, and under it lies one entry for
 * each stream. All streams show the same three banners.
 */
const banners: BannerFile = {
  classes: [
    {
      "Class XII": streams.map((stream) => ({
        stream,
        bannersdata: [
          { banner: "notifications.png", type: "internal", link: "notifications" },
          { banner: "offers.png", type: "external", link: "shop.example.com/offers" },
          { banner: "support.png", type: "call", link: "" },
        ],
      })),
    },
  ],
};

/**
 * Nested like the banners, by class and then by stream, but with one link in place of a list.
 */
const solutions: SolutionFile = {
  classes: [
    {
      "Class XII": streams.map((stream) => ({
        stream,
        solutions: { type: "external", link: "https://static.example.com/solution/tests.html" },
      })),
    },
  ],
};

/** Files of the static server that the app reads. */
export const routes = (): Routes => ({
  "/staging_block_useraccess/block_useraccess.json": () => [
    200,
    {
      block_user_description: "<b>Your access has ended.</b> Please talk to your branch.",
      new_app_url: "https://www.example.com/app",
    },
  ],
  "/banner/bannersjson.json": () => [200, banners],
  "/solution/kivro_solution.json": () => [200, solutions],
  "/app_version/android/version_android.json": () => [200, { save_roll_no_for_sku: [] }],
  "/social_share/messages.json": () => [
    200,
    { video_share: "I am learning @topic@ with Mavrin. Watch the lecture for free:" },
  ],
});
