/**
 * What the question before a deletion names, mostly kinds of records. The others are rows of something, or notes of what happened, and nobody
 * speaks of them by themselves.
 */
export const lostKinds = [
  "user",
  "candidate",
  "candidatesVacancy",
  "vacancy",
  "department",
  "location",
  "leavePolicyAssign",
  "leaveDays",
  "leaveRequest",
  "usersSkill",
  "candidatesSkill",
  "usersFieldValue",
  "candidatesFieldValue",
  "inventory",
  "processAssign",
  "processTread",
  "automation",
  "surveyResult",
  "quizResult",
  "quizQuizQuestion",
  "quizQuestion",
  "knowledgeArticle",
  "event",
  "messageChat",
  "message",
  "post",
  "comment",
  "file",
] as const;
export type LostKind = (typeof lostKinds)[number];

export type Lost = {
  kind: LostKind;
  count: number;
  /** What the first of them are called, where that helps to decide. */
  names?: string[];
};

/** What else a deletion changes. */
export type Losses = {
  /** Records that are deleted too. */
  deleted: Lost[];
  /** Records that stay, but no longer name the deleted one. */
  left: Lost[];
};
