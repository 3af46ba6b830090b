import type { Token } from "#common/records/token.ts";
import type { Store } from "../../engine/data/store.ts";

/**
 * SQL condition for tokens that still work. A link ends with its form or test and with its recipient, also while one of these is blocked.
 * Former employees and candidates can still answer forms, such as an exit interview, but take no tests and evaluate nobody. An evaluation
 * also ends with the person whom it is about.
 */
export const isOpenSql = `(
  NOT EXISTS (SELECT 1 FROM survey WHERE survey.id = token.surveyId AND survey.status = 'disable')
  AND NOT EXISTS (SELECT 1 FROM quiz WHERE quiz.id = token.quizId AND quiz.status = 'block')
  AND NOT EXISTS (SELECT 1 FROM user AS recipient WHERE recipient.id IN (token.userId, token.holderId)
    AND (recipient.status = 'blocked' OR recipient.status = 'archived' AND coalesce(token.quizId, token.respondentId) IS NOT NULL))
  AND NOT EXISTS (SELECT 1 FROM candidate AS recipient
    WHERE recipient.id = token.candidateId AND recipient.status = 'archived' AND token.quizId IS NOT NULL)
  AND (token.respondentId IS NULL OR EXISTS (SELECT 1 FROM surveyEvaluationResultRespondent AS respondent
    JOIN surveyEvaluationResult AS run ON run.id = respondent.evaluationResultsId
    WHERE respondent.id = token.respondentId AND (run.evaluateeId IN (SELECT id FROM user) OR run."evaluatee_candidateId" IN (SELECT id FROM candidate))))
)`;

/** Checks whether a link still works. */
export const isOpen = (store: Store, { id }: Pick<Token, "id">): boolean =>
  store.first(`SELECT 1 FROM token WHERE id = ? AND ${isOpenSql}`, id) !== undefined;
