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

/** "unset" is not its turn yet, "pending" waits to be completed. */
export const processTreadStatuses = ["unset", "pending", "success", "failed"] as const;
export type ProcessTreadStatus = (typeof processTreadStatuses)[number];

const ordering = number({ integer: true });
const name = text({ required: true, max: 190 });

/** A process that runs for one employee. It keeps what its template said when it was assigned. */
export const processAssign = declareRecord(
  "processAssign",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    strict: flag(),
    isHidden: flag(),
    status: choice(processAssignStatuses, { required: true, default: "started" }),
    userId: link("user", { required: true }),
    /** Nothing once the template is deleted. */
    processId: link("process"),
    /** Who began it, and does what nobody else is left for. */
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
    /** The step of the template as it stood then. */
    tread: json<{ id: string; ordering: number }>({ required: true }),
    name,
    description: text(),
    type: choice(processTreadTypes, { required: true }),
    status: choice(processTreadStatuses, { required: true, default: "unset" }),
    selfApproved: flag(),
    /** Nobody is left who would complete it, and those who may complete any step have heard of that. */
    isAbandoned: flag(),
    closedById: link("user"),
    closedAt: moment(),
  },
  {
    responsible: owned("processAssignTreadResponsible", "assignTreadId", "ordering"),
    relSurveys: owned("processAssignTreadSurvey", "assignTreadId", "ordering"),
    relQuizzes: owned("processAssignTreadQuiz", "assignTreadId", "ordering"),
    relChecklist: ownedOne("processAssignTreadChecklist", "assignTreadId"),
    /** What came through the links of this step. */
    surveyResults: links("surveyResult"),
    quizzesResults: links("quizResult"),
  },
);

/** Somebody who may complete a step. */
export const processAssignTreadResponsible = declareRecord("processAssignTreadResponsible", {
  assignTreadId: link("processAssignTread", { required: true }),
  ordering,
  userId: link("user", { required: true }),
});

/** The address at which the employee answers, as long as it opens something. */
type Opening = { link: string | null };

/** A form that the employee answers, by a link of their own. */
export const processAssignTreadSurvey = declareRecord(
  "processAssignTreadSurvey",
  {
    assignTreadId: link("processAssignTread", { required: true }),
    ordering,
    surveyId: link("survey", { required: true }),
    /** Nothing once it is used up. */
    tokenId: link("token"),
  },
  {},
  calculated<Opening>(),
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
  calculated<Opening>(),
);

export const processAssignTreadChecklist = declareRecord(
  "processAssignTreadChecklist",
  { assignTreadId: link("processAssignTread", { required: true }), name },
  { options: owned("processAssignTreadChecklistOption", "checklistId", "-ordering") },
);

/** The first one has the highest number. */
export const processAssignTreadChecklistOption = declareRecord("processAssignTreadChecklistOption", {
  checklistId: link("processAssignTreadChecklist", { required: true }),
  text: name,
  ordering,
  /** It is ticked. */
  status: flag(),
});

export type ProcessAssign = RecordOf<typeof processAssign>;
export type ProcessAssignTread = RecordOf<typeof processAssignTread>;
