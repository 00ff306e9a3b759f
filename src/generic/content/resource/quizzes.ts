import { html } from "lit-html";
import { notice } from "../../../core/markup/notice";
import { isWebAddress } from "../../../widgets/weblinks";
import { linkedQuiz } from "../../access/kindrule";
import { beginQuiz, renderTestCollection } from "../../access/quizstart";
import { CONTROLLER } from "../../controller";
import { contentFrame } from "./frames";
import type { Scene } from "./scene";
import { drawInto, drawStage, giveUp, keepViewing } from "./stage";

const noflash = () => notice("warning", "This content needs Flash, which this device cannot play.");

export function showAssessment(scene: Scene): void {
  runQuiz(scene, scene.resourceMeta.url ?? "");
}

/** Its gate names the next test, and opens this screen anew with it. */
export function showTestCollection(scene: Scene): void {
  const { params } = scene;
  if (params.quizid) runQuiz(scene, params.quizid);
  else if (!renderTestCollection(params)) scene.leave();
}

export function showFlash(scene: Scene): void {
  const { url = "" } = scene.resourceMeta;
  const quizid = linkedQuiz(url);
  if (quizid) return runQuiz(scene, quizid);
  if (!isWebAddress(url)) return giveUp(scene);
  CONTROLLER.setVariable("resourcevvhmode", 1);
  const isUnplayable =
    /\.swf($|[?#])/i.test(url) && !navigator.mimeTypes.namedItem("application/x-shockwave-flash");
  drawStage(scene, isUnplayable ? noflash() : contentFrame(scene, url));
  keepViewing(scene, {}, scene.params.groupid);
}

/** The quiz's screen takes over below the title, which stays. */
function runQuiz(scene: Scene, quizid: string): void {
  const quiz = CONTROLLER.getService("Quiz").getQuiz(quizid);
  if (typeof quiz !== "object") return giveUp(scene);
  const { params, resourceMeta } = scene;
  CONTROLLER.origin = { ...CONTROLLER.origin, quiz: { ...params, type: resourceMeta.type } };
  drawStage(scene, html``);
  drawInto("#title-overlay-wrapper", html`<span id="resource_quiz_menu_button"></span>`, false);
  beginQuiz(quiz, "true");
}
