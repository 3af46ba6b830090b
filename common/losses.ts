/** Kinds of records that the deletion dialog lists. Other dependent rows, such as history entries, are not mentioned. */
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
  /** Names of the first records, for kinds whose names help the user to decide. */
  names?: string[];
};

/** Other records affected by a deletion. */
export type Losses = {
  /** Records that are deleted too. */
  deleted: Lost[];
  /** Records that stay, but lose their link to the deleted record. */
  left: Lost[];
};
