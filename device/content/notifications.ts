import type { ActionNotification, Notification } from "../../src/native";

const HOUR = 3600;

interface Draft extends Notification {
  action_data?: ActionNotification["action_data"];
}

/** What has reached the student's device; all belong to the chapter "Electric Charges and Fields". */
export function notifications(now = Math.floor(Date.now() / 1000)): Draft[] {
  const place = { course: "3121", category: "41211", catid: "2726" };
  const group = "233758,218151";
  return [
    {
      nid: "701",
      c_type: "action",
      action_type: "video",
      title: "New lecture: Coulomb's Law",
      description: "<p>Why two charges attract or repel each other, and how strongly.</p>",
      created: now - HOUR,
      group,
      action_data: { ...place, video: "511211" },
    },
    {
      nid: "702",
      c_type: "action",
      action_type: "quiz",
      title: "Exercise of the week",
      description: "<p>Eleven questions on electric charges and fields.</p>",
      created: now - 26 * HOUR,
      group,
      action_data: { courseid: "3121", quiz: "81121" },
    },
    {
      nid: "703",
      c_type: "action",
      action_type: "ebook",
      title: "Notes to read",
      description: "<p>The notes on electric charges and fields are complete.</p>",
      created: now - 50 * HOUR,
      group,
      action_data: { ...place, video: "6121" },
    },
    {
      nid: "704",
      c_type: "general",
      title: "Holiday on Friday",
      description:
        '<p>Our branches are closed on Friday. The app works as always. Questions? <a href="https://www.example.com">Write to us.</a></p>',
      created: now - 200 * HOUR,
      group,
    },
  ];
}
