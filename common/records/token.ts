import { calculated, choice, declareRecord, flag, json, link, moment, text, type RecordOf } from "../record.ts";

const tokenTypes = [
  "invitation",
  "restore",
  "surveyAccess",
  "surveyAccessReusable",
  "quizzesExternalAccess",
  "file.view",
  "slackUserVerification",
  "telegramUserVerification",
  "accountConsent",
] as const;
export type TokenType = (typeof tokenTypes)[number];

/** Link that permits one action without signing in. */
export const token = declareRecord(
  "token",
  {
    token: text({ required: true }),
    type: choice(tokenTypes, { required: true }),
    /** Recipient of the link. */
    userId: link("user", { owner: true }),
    candidateId: link("candidate", { owner: true }),
    /** Recipient of a link to an anonymous form, who is hidden from all others. */
    holderId: link("user", { owner: true }),
    /** Hides the link from its recipient, as for steps of hidden processes. */
    isUntold: flag(),
    /** Form that the link opens. */
    surveyId: link("survey", { owner: true }),
    /** Test that the link opens. */
    quizId: link("quiz", { owner: true }),
    /** Respondent of an evaluation for whom the answer counts. */
    respondentId: link("surveyEvaluationResultRespondent", { owner: true }),
    assignedById: link("user"),
    /** Keeps the respondent anonymous, even if the form changes. */
    isAnonymous: flag(),
    expiry: moment(),
    payload: json<Record<string, unknown>>({ required: true, default: {} }),
  },
  {},
  calculated<{
    /** Name of the person to evaluate. */
    evaluatee?: string;
  }>(),
);

export type Token = RecordOf<typeof token>;
