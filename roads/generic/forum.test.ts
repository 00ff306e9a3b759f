/*
 * Walks through the forum and the blogs of the generic build. Two roads start from the hub and one
 * from a chapter, which is why there are two sets of settings. What a learner writes is looked for
 * again afterwards, in a list, a thread or a count of replies, so each road depends on its earlier
 * steps having been stored.
 */
import { expect, road } from "../kit";

const build = "dist-generic";
const settings = { FIRST_SCREEN: "HomePage", HOME_PAGE_ENABLED: true, SHOW_ASKANEXPERT_SUB_TITLE: true };
const inChapters = { FORUM_ENABLE: true, MENU_ITEMS: ["blog"], SHOW_ASKANEXPERT_SUB_TITLE: true };

road(
  "a learner asks the experts, and answers them",
  async (app) => {
    await app.signIn();
    await app.tap("Ask an Expert");
    await expect(app.text("Can two field lines ever cross?")).toBeVisible();
    await app.screenshot("older-forum-list");
    // Names and locators can be mixed in one call of tap, which goes through them in order.
    await app.tap(app.text("All Questions"));
    await app.screenshot("older-forum-modes");
    await app.back();
    await app.tap("Filter");
    await app.screenshot("older-forum-filter");
    await app.back();
    // The subject comes first, and the screen is pictured once the list of chapters has been asked
    // for.
    await app.tap("Ask a question", app.text("Select Subject"), "Physics", app.text("Select Chapter"));
    await app.screenshot("older-forum-chapters");
    await app.tap("Electric Charges and Fields");
    await app.page.getByRole("textbox").fill("Why do sparks jump?");
    await app.tap("Attach");
    await app.screenshot("older-forum-attach");
    await app.tap(app.text("Attach images from gallery"));
    await app.tap("Use this picture");
    await app.screenshot("older-forum-question");
    await app.tap("Done");
    // The list has to be back before the new question is looked for in it.
    await expect(app.text("All Questions")).toBeVisible();
    await app.tap(app.text("Why do sparks jump?"));
    await app.tap("Add a comment");
    await app.page.getByRole("textbox").fill("Thank you, that helps.");
    await app.tap("Attach", app.text("Attach images from gallery"), "Use this picture");
    await app.screenshot("older-forum-thread");
    await app.tap("Submit");
    // Bound to the entry with the new words, so a picture elsewhere in the thread doesn't count.
    const comment = app.page.locator(".thread_entry", { hasText: "Thank you, that helps." });
    await expect(comment.locator("img")).toBeVisible();
  },
  { build, settings },
);

road(
  "a learner reads a blog and replies to a comment",
  async (app) => {
    await app.signIn();
    await app.tap("Blogs", "All Blogs");
    await expect(app.text("Mistakes that I made with moles")).toBeVisible();
    await app.screenshot("blogs-list");
    await app.tap("Read more", "1 replies", "Reply");
    await app.page.getByRole("textbox").fill("Or thirty, when I am tired.");
    await app.screenshot("blogs-thread");
    // The count stood at 1 when the thread was opened, so tapping on 2 also proves that the reply
    // was added.
    await app.tap("Submit", "2 replies");
    await expect(app.text("Or thirty, when I am tired.")).toBeVisible();
    await app.back();
    await expect(app.text("Mistakes that I made with moles")).toBeVisible();
  },
  { build, settings, size: "tablet" },
);

road(
  "a chapter has a forum of its own, and its menu leads to the blogs",
  async (app) => {
    await app.signIn();
    await app.tap("Physics", "Electric Charges and Fields");
    // This tab comes when the portal has answered, and the next one moves away from under a finger.
    await expect(app.button("Assignments")).toBeVisible();
    await app.tap("Forum");
    await expect(app.text("Can two field lines ever cross?")).toBeVisible();
    await app.screenshot("older-forum-chapter");
    // This thread already has two replies in its portal's data, unlike the blog's comment above,
    // which begins with one.
    await app.tap("Open the question", "2 replies");
    await app.screenshot("older-forum-chapter-thread");
    // Anchored at both ends, so that a longer name with this word in it isn't taken for the menu.
    await app.tap(/^More$/, "Blogs");
    await expect(app.button("a plan")).toBeVisible();
    await app.screenshot("blogs-mine");
    await app.back();
    // Back from the blogs leads to the subjects, not to the chapter whose menu opened them.
    await expect(app.button("Chemistry")).toBeVisible();
  },
  { build, settings: inChapters },
);
