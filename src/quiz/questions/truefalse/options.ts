import type { Question } from "../../../services/quiz/question";

export function trueAndFalse({ correct_answer }: Question, [yes, no] = ["True", "False"]) {
  const option = (id: string, answer: string) => ({ id, answer, score_if_chosen: id === correct_answer });
  return { several: false, columns: [{ option_data: [option("1", yes), option("0", no)] }] };
}
