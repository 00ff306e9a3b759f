import type { VideoFeedback } from "../../../services/content/resource";

type Comments = VideoFeedback["comments"];

/** The student's own words go first. The portal expects their place before two or more reasons, also when empty. */
export function commentsOf(comment: string, reasons: [id: string, text: string][]): Comments {
  const own: typeof reasons = comment || reasons.length > 1 ? [["0", comment]] : [];
  return [...own, ...reasons].map(([comment_id, comment_status]) => ({ comment_id, comment_status }));
}
