/*
 * Handles a tap on like or dislike under a lecture. The rating is saved at once, then a popup
 * offers reasons and a text field, and submitting saves the same rating again with comments. Which
 * button or reason is chosen is kept only in its `aria-pressed` attribute, so the markup is the
 * state that the functions share. The `life` of the caller is handed on to each popup.
 */
import { html } from "lit-html";
import { OBJECT_VIDEO } from "../../../config/constants";
import { CONTROLLER } from "../../../core/controller";
import { closeLayer, openLayer } from "../../../core/dialogs";
import { icon, iconButton } from "../../../core/markup/icons";
import { notice } from "../../../core/markup/notice";
import { readRecord } from "../../../core/objectstore";
import { dictionary, list, record, text } from "../../../core/shape";
import { platform } from "../../../native";
import type { VideoFeedback } from "../../../services/content/resource";
import { OBJECT_USER_ID } from "../../../session/session";
import { commentsOf } from "./feedbackrule";
import "./feedback.css";

type Status = VideoFeedback["status"];

/** The first set serves a dislike, the second a like. */
const Options = record({ videofeedbackoptions: list(record({ title: text, feedback: dictionary(text) })) });

/**
 * Shown in the popup when Submit is tapped with no reason and no text.
 */
const ASK_FOR_MORE = "Please choose atleast one of the reason or give feedback";
const PROMPT = "Enter your feedback (Optional Max Characters 150)";

/** Keeps the like or dislike at once, and then asks why. */
export function onVideoFeedbackClick(vid: string, status: Status, life: AbortSignal): void {
  const tapped = document.querySelector(status === "1" ? ".vd_likeimg" : ".vd_dislikeimg");
  // A second tap on the chosen button ends here, so it neither saves again nor opens another
  // popup.
  if (!tapped || isPressed(tapped)) return;
  for (const button of document.querySelectorAll(".rate_wrp button")) setPressed(button, button === tapped);
  saveVideoFeedback(vid, status);
  renderVideoFeedbackOptions(vid, status, life);
}

/**
 * Runs at the tap with no comments, and once more on Submit. The earlier entry is removed first,
 * so the lecture keeps one rating.
 */
function saveVideoFeedback(vid: string, status: Status, comments: VideoFeedback["comments"] = []): void {
  const resources = CONTROLLER.getService("Resource");
  if (resources.getVideoFeedback(vid).length)
    platform.removeRelationOfType(OBJECT_VIDEO, vid, "videofeedback");
  // In whole seconds, not milliseconds.
  const time = Math.floor(Date.now() / 1000);
  // Made from the lecture alone, so each save for it has the same id.
  const feedback_id = `temp_videofeedback_${vid}`;
  resources.videoFeedbackSave({ comments, vid, uid: OBJECT_USER_ID, status, time, feedback_id });
}

function renderVideoFeedbackOptions(vid: string, status: Status, life: AbortSignal): void {
  const options = readRecord("videofeedbackoption", "videofeedback-123", Options);
  // The status doubles as the index: "0" takes the first set, "1" the second. Without a set no
  // popup opens, but the rating is already saved.
  const set = options?.videofeedbackoptions[Number(status)];
  if (!set) return;
  const isAudio = CONTROLLER.getVariable("audioPrep") === true;
  const heading = isAudio ? "Audio Feedback" : "Video Feedback";
  const reasons = Object.entries(set.feedback).map(([id, reason]): [string, string] => [
    id,
    isAudio && reason === "Video quality" ? "Audio quality" : reason,
  ]);

  const toggle = ({ currentTarget }: Event) =>
    setPressed(currentTarget as Element, !isPressed(currentTarget as Element));
  // Reads `popup`, which is assigned further down. That works because it runs only on a tap, when
  // the popup exists.
  const submit = () => {
    const chips = popup.querySelectorAll(".chip");
    // The chips were drawn from `reasons` in the same order, so the index pairs a chip with its
    // reason.
    const chosen = reasons.filter((_, index) => isPressed(chips.item(index)));
    const comments = commentsOf(popup.querySelector("textarea")?.value.trim() ?? "", chosen);
    // Nothing chosen and only blanks typed: the popup stays open with the request.
    if (!comments.length) return popup.querySelector("[role=alert]")?.replaceChildren(ASK_FOR_MORE);
    saveVideoFeedback(vid, status, comments);
    closeLayer(popup);
    // After a dislike the popup just closes.
    if (status === "1") showThankyouforfeedback(life);
  };
  const popup = openPopup(
    "videofeedback_options_wrapper",
    heading,
    life,
    html`
    <h2>${heading}</h2>
    <p class="question">${icon(status === "1" ? "like" : "dislike")}${set.title}</p>
    <div class="reasons">
      ${reasons.map(
        ([, reason]) =>
          html`<button type="button" class="chip" aria-pressed="false" @click=${toggle}>${reason}</button>`,
      )}
    </div>
    <textarea id="videofeedback_text" maxlength="150" rows="3" aria-label="Your feedback" placeholder=${PROMPT}></textarea>
    <p role="alert"></p>
    <button type="button" class="button" @click=${submit}>Submit</button>`,
  );
}

function showThankyouforfeedback(life: AbortSignal): void {
  const thanks = notice("like", "Thank you for your feedback!");
  openPopup("videofeedback_thankyou_wrapper", "Thank you", life, thanks);
}

/**
 * Both popups get their frame and close button here. `close` looks up `popup` when it is tapped,
 * after the assignment.
 */
function openPopup(id: string, label: string, life: AbortSignal, content: unknown): HTMLElement {
  const close = () => closeLayer(popup);
  const popup = openLayer(
    { id, class: "dialog feedback_popup", "aria-label": label },
    html`${content}${iconButton("feedback_close", "close", "Close", close, { className: "close_dialog" })}`,
    life,
  );
  return popup;
}

/**
 * Serves the rating buttons and the chips alike. A missing attribute counts as not pressed.
 */
const isPressed = (button: Element) => button.getAttribute("aria-pressed") === "true";
const setPressed = (button: Element, pressed: boolean) =>
  button.setAttribute("aria-pressed", String(pressed));
