import type { Routes } from "./routes";

/** Files of the static server that the app reads. */
export const staticFiles: Routes = {
  "/staging_block_useraccess/block_useraccess.json": () => [
    200,
    {
      block_user_description: "<b>Your access has ended.</b> Please talk to your branch.",
      new_app_url: "https://www.example.com/app",
    },
  ],
  "/app_version/android/version_android.json": () => [200, { save_roll_no_for_sku: [] }],
  "/social_share/messages.json": () => [
    200,
    { video_share: "I am learning @topic@ with Mavrin. Watch the lecture for free:" },
  ],
};
