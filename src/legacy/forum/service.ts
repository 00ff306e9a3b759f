/*
 * Posts questions and comments through the inherited service and passes the result to inWords,
 * together with the text that suits a refusal.
 */
import type { Query } from "../../core/portal";
import { ERROR_MESSAGE, LIMIT_OF_QUESTIONS } from "../../generic/config/messages";
import { settings } from "../../generic/config/settings";
import type { CommentRecord } from "../../services/forum/postrecord";
import { AskanExpertService, type ForumRequest, inWords } from "../../services/forum/service";
import { allowedNoOfQuestions } from "../../services/forum/subjects";

/** The same calls as the newer forum's, but refusals come back in words. */
export class OlderForumService extends AskanExpertService {
  override postQuestion(question: ForumRequest): string | 403 {
    const allowed = allowedNoOfQuestions();
    // An allowance of 5 gives "Only 5 question(s) can be asked per day."; 0 or none gives the
    // general message.
    const limit = allowed ? `Only ${allowed} question(s) can be asked per day.` : LIMIT_OF_QUESTIONS;
    return inWords(super.postQuestion(question), limit);
  }

  /**
   * The type still admits a bare 403, so callers must be ready for both.
   */
  override addComment(comment: CommentRecord): string | 403 {
    return inWords(super.addComment(comment), ERROR_MESSAGE);
  }

  protected override get signature(): Query {
    return { auth: settings.AUTH_ENABLED };
  }
}
