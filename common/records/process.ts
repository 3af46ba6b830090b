import { calculated, choice, declareRecord, flag, link, links, many, number, owned, ownedOne, text, type RecordOf } from "../record.ts";
import { responsibleKinds } from "../kinds.ts";

/** Task of a step: text to read, forms, tests or a checklist. */
export const processTreadTypes = ["text", "form", "test", "checklist"] as const;
export type ProcessTreadType = (typeof processTreadTypes)[number];

const ordering = number({ integer: true });
const name = text({ required: true, max: 190 });

/** Process template, such as onboarding. Assigning it creates a separate process for the employee. */
export const process = declareRecord(
  "process",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    /** Steps have to be completed in order. */
    strict: flag(),
    /** The employee cannot see the process or approve its steps. */
    isHidden: flag(),
  },
  {
    treads: owned("processTread", "processId", "ordering"),
    assigned: many("processAssign", "processId", "-createdAt"),
  },
  calculated<{
    /** Number of employees who have or had the process. */
    assignedCount?: number;
    /** Number of those who have not finished it. */
    startedCount?: number;
  }>(),
);

/** Step of a template. */
export const processTread = declareRecord(
  "processTread",
  {
    processId: link("process", { required: true }),
    ordering,
    name,
    description: text(),
    type: choice(processTreadTypes, { required: true }),
    /** Whether the employee can complete the step. */
    selfApproved: flag(),
  },
  {
    responsible: owned("processTreadResponsible", "treadId", "ordering"),
    surveys: links("survey"),
    quizzes: links("quiz"),
    checklist: ownedOne("processTreadChecklist", "treadId"),
  },
);

/** Person responsible for a step. */
export const processTreadResponsible = declareRecord(
  "processTreadResponsible",
  { treadId: link("processTread", { required: true }), ordering, type: choice(responsibleKinds, { required: true }) },
  { particular: ownedOne("processTreadResponsibleParticular", "responsibleId") },
);

export const processTreadResponsibleParticular = declareRecord("processTreadResponsibleParticular", {
  responsibleId: link("processTreadResponsible", { required: true }),
  ordering,
  userId: link("user", { required: true }),
});

export const processTreadChecklist = declareRecord(
  "processTreadChecklist",
  { treadId: link("processTread", { required: true }), name },
  { options: owned("processTreadChecklistOption", "checklistId", "-ordering") },
);

/** Sorted by `ordering` descending. */
export const processTreadChecklistOption = declareRecord("processTreadChecklistOption", {
  checklistId: link("processTreadChecklist", { required: true }),
  text: name,
  ordering,
});

export type Process = RecordOf<typeof process>;
export type ProcessTread = RecordOf<typeof processTread>;
