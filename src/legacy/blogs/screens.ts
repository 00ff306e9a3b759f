/*
 * Maps the three blog screens to loaders that import their module when called, along with the
 * services they use.
 */
import type { ScreenTable } from "../../generic/tables";

const services = ["Blogs", "ContentUtils", "User"] as const;

export const blogScreens = {
  MyBlogs: { load: async () => (await import("./lists")).MyBlogsView, services },
  AllBlogs: { load: async () => (await import("./lists")).AllBlogsView, services },
  BlogComments: { load: async () => (await import("./comments")).BlogCommentsView, services },
} satisfies ScreenTable;
