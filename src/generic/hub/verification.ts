/*
 * Looks up the learner and, if there is an unverified mobile number, opens a layer with the
 * portal's verification page in a frame. The page's success message or Cancel closes it, but only
 * Cancel leaves its mark in hubState.
 */
import { html } from "lit-html";
import { closeLayer, openLayer } from "../../core/dialogs";
import { iconButton } from "../../core/markup/icons";
import { flag, record, text } from "../../core/shape";
import { portalFrame, signinRedirect } from "../base/portalframe";
import { hubState } from "./state";
import { lookUpUser } from "./userinfo";

const TITLE = "Mobile Number Verification";
const Message = record({ message: text });

/** Lays the portal's page over the hub, for a learner whose mobile number isn't verified. */
export async function verifyMobilenumberOnOtp(life: AbortSignal): Promise<void> {
  const user = (await lookUpUser())?.[0];
  // A failed lookup gives no user, and without a number there is nothing to verify, so both end
  // quietly.
  if (life.aborted || !user?.mobile || flag(user.mobile_verified)) return;

  // The layer is declared further down. That works as long as close runs after openLayer has
  // returned, on a later click or message.
  const close = () => closeLayer(layer);
  const cancel = () => {
    hubState.isVerificationPutOff = true;
    close();
  };
  const onMessage = (data: unknown) => Message(data)?.message === "OTP Verification Successful" && close();
  const src = signinRedirect("/mobile/verify?dialog=true");
  const layer = openLayer(
    { id: "mobile_verification", "aria-label": TITLE },
    html`
      <div class="bar"><h1>${TITLE}</h1>${iconButton("cancel_verification", "close", "Cancel", cancel)}</div>
      ${portalFrame({ id: "verification_frame", title: TITLE, src, onMessage }, life)}`,
    life,
  );
}
