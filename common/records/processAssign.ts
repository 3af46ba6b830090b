import {
  calculated,
  choice,
  declareRecord,
  flag,
  json,
  link,
  links,
  moment,
  number,
  owned,
  ownedOne,
  text,
  type RecordOf,
} from "../record.ts";
import { processTreadTypes } from "./process.ts";

export const processAssignStatuses = ["started", "finished"] as const;
export type ProcessAssignStatus = (typeof processAssignStatuses)[number];

/** "unset" steps are not active yet; "pending" steps can be completed. */
export const processTreadStatuses = ["unset", "pending", "success", "failed"] as const;
export type ProcessTreadStatus = (typeof processTreadStatuses)[number];

const ordering = number({ integer: true });
const name = text({ required: true, max: 190 });

/** Process of an employee, with a copy of its template. */
export const processAssign = declareRecord(
  "processAssign",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    strict: flag(),
    isHidden: flag(),
    status: choice(processAssignStatuses, { required: true, default: "started" }),
    userId: link("user", { required: true }),
    /** Null once the template is deleted. */
    processId: link("process"),
    /** User who started the process, and who takes over steps without a responsible person. */
    assignedById: link("user"),
    completedAt: moment(),
  },
  { assignTreads: owned("processAssignTread", "assignId", "ordering") },
);

export const processAssignTread = declareRecord(
  "processAssignTread",
  {
    assignId: link("processAssign", { required: true }),
    ordering,
    /** Copy of the template's step. */
    tread: json<{ id: string; ordering: number }>({ required: true }),
    name,
    description: text(),
    type: choice(processTreadTypes, { required: true }),
    status: choice(processTreadStatuses, { required: true, default: "unset" }),
    selfApproved: flag(),
    /** Whether nobody is left to complete it, and users who may complete any step were notified. */
    isAbandoned: flag(),
    closedById: link("user"),
    closedAt: moment(),
  },
  {
    responsible: owned("processAssignTreadResponsible", "assignTreadId", "ordering"),
    relSurveys: owned("processAssignTreadSurvey", "assignTreadId", "ordering"),
    relQuizzes: owned("processAssignTreadQuiz", "assignTreadId", "ordering"),
    relChecklist: ownedOne("processAssignTreadChecklist", "assignTreadId"),
    /** Results submitted through the links of this step. */
    surveyResults: links("surveyResult"),
    quizzesResults: links("quizResult"),
  },
);

/** Person who can complete a step. */
export const processAssignTreadResponsible = declareRecord("processAssignTreadResponsible", {
  assignTreadId: link("processAssignTread", { required: true }),
  ordering,
  userId: link("user", { required: true }),
});

/** Link for the employee, as long as it is valid. */
type PersonalLink = { link: string | null };

/** Form assigned to the employee, with a personal link. */
export const processAssignTreadSurvey = declareRecord(
  "processAssignTreadSurvey",
  {
    assignTreadId: link("processAssignTread", { required: true }),
    ordering,
    surveyId: link("survey", { required: true }),
    /** Null once the link is used. */
    tokenId: link("token"),
  },
  {},
  calculated<PersonalLink>(),
);

export const processAssignTreadQuiz = declareRecord(
  "processAssignTreadQuiz",
  {
    assignTreadId: link("processAssignTread", { required: true }),
    ordering,
    quizId: link("quiz", { required: true }),
    tokenId: link("token"),
  },
  {},
  calculated<PersonalLink>(),
);

export const processAssignTreadChecklist = declareRecord(
  "processAssignTreadChecklist",
  { assignTreadId: link("processAssignTread", { required: true }), name },
  { options: owned("processAssignTreadChecklistOption", "checklistId", "-ordering") },
);

/** Sorted by `ordering` descending. */
export const processAssignTreadChecklistOption = declareRecord("processAssignTreadChecklistOption", {
  checklistId: link("processAssignTreadChecklist", { required: true }),
  text: name,
  ordering,
  /** Whether the option is checked. */
  status: flag(),
});

export type ProcessAssign = RecordOf<typeof processAssign>;
export type ProcessAssignTread = RecordOf<typeof processAssignTread>;
