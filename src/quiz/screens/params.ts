export interface QuizParams {
  nid: string;
  /** What was tapped. */
  button?: Element;
  /** "true" draws no header. */
  embed?: "true" | false;
  /** "true" from a lecture's break, whose dialog holds the quiz area. */
  quiz_break?: "true";
  /** A test that many play at once, from `GAME_START_TIME` on. */
  gamemode?: boolean;
  /** The task that this quiz fulfils; its status is 0 until then. */
  task_id?: string;
  status?: string | number;
}
