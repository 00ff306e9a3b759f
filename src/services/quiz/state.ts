import type { AttemptsReply } from "./attempt";

export const quizDataState = {
  /** The portal's attempts by quiz id. Readers share the entries; whoever starts or runs a test empties it. */
  GET_QUIZ_ATTEMPTS: {} as Record<string, { attempts: AttemptsReply } | undefined>,
  /** Unix seconds; set by the screen that opens a game. */
  GAME_START_TIME: 0,
};
