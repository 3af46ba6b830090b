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

/** What the address of a link holds so that its bearer may do one thing without signing in. */
export const token = declareRecord(
  "token",
  {
    token: text({ required: true }),
    type: choice(tokenTypes, { required: true }),
    /** The employee or the candidate who holds the link, where others may know of it. */
    userId: link("user", { owner: true }),
    candidateId: link("candidate", { owner: true }),
    /** The employee who holds it, where nobody else may know. */
    holderId: link("user", { owner: true }),
    /** Whoever is to answer does not find the link among their own: it is handed to them when its time has come. */
    isUntold: flag(),
    /** The form that it opens, and the place in an evaluation that the answer fills. */
    surveyId: link("survey", { owner: true }),
    /** The test that it opens. */
    quizId: link("quiz", { owner: true }),
    respondentId: link("surveyEvaluationResultRespondent", { owner: true }),
    assignedById: link("user"),
    /** Who answers by it stays unknown, whatever becomes of the form. */
    isAnonymous: flag(),
    expiry: moment(),
    payload: json<Record<string, unknown>>({ required: true, default: {} }),
  },
  {},
  calculated<{
    /** The full address, where it leads to something to answer. */
    link?: string;
    /** Whom its holder evaluates by it. */
    evaluatee?: string;
  }>(),
);

export type Token = RecordOf<typeof token>;
