/** Why another screen may open over the subjects by itself. */
interface Reasons {
  // A tap needed the content of another group, with which the app has then loaded again.
  notification?: boolean;
  notifications?: boolean;
  bookmarks?: boolean;

  /** A classroom student who has not asked for the lessons yet. */
  isClassroom?: boolean;
  prefersTests?: boolean;
  hasSeenTests?: boolean;
  isOnline?: boolean;
}

/** What the student was about to see comes before the tests, with which some students begin. */
export function nextScreen(
  reasons: Reasons,
): "notification" | "Notifications" | "Bookmarks" | "TestCollection" | undefined {
  if (reasons.notification) return "notification";
  if (reasons.notifications) return "Notifications";
  if (reasons.bookmarks) return "Bookmarks";
  // A classroom's tests are on the device too.
  if (reasons.isClassroom) return "TestCollection";
  return reasons.prefersTests && !reasons.hasSeenTests && reasons.isOnline ? "TestCollection" : undefined;
}
