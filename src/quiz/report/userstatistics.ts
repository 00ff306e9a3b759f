import { View } from "../../core/view";

/** Shows `quizreport`, and draws its own frame. */
export class UserStatisticsView extends View {
  override render(): void {}
}
