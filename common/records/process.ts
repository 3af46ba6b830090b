import { choice, declareRecord, flag, link, links, many, number, owned, ownedOne, text, type RecordOf } from "../record.ts";
import { responsibleKinds } from "../kinds.ts";

/** What a step asks of the employee: to read, to answer forms, to take tests, or to tick what is done. */
export const processTreadTypes = ["text", "form", "test", "checklist"] as const;
export type ProcessTreadType = (typeof processTreadTypes)[number];

const ordering = number({ integer: true });
const name = text({ required: true, max: 190 });

/** What has to happen when somebody comes, moves or leaves. Assigning it makes a process of its own for the employee. */
export const process = declareRecord(
  "process",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    /** One step after the other. */
    strict: flag(),
    /** The employee does not learn of it, and so approves no step. */
    isHidden: flag(),
  },
  {
    treads: owned("processTread", "processId", "ordering"),
    /** To whom it is assigned, and to whom it was assigned last. */
    assigned: many("processAssign", "processId", "-createdAt"),
  },
);

/** A step. */
export const processTread = declareRecord(
  "processTread",
  {
    processId: link("process", { required: true }),
    ordering,
    name,
    description: text(),
    type: choice(processTreadTypes, { required: true }),
    /** The employee may complete it too. */
    selfApproved: flag(),
  },
  {
    responsible: owned("processTreadResponsible", "treadId", "ordering"),
    surveys: links("survey"),
    quizzes: links("quiz"),
    checklist: ownedOne("processTreadChecklist", "treadId"),
  },
);

/** Who completes a step. */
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

/** The first one has the highest number. */
export const processTreadChecklistOption = declareRecord("processTreadChecklistOption", {
  checklistId: link("processTreadChecklist", { required: true }),
  text: name,
  ordering,
});

export type Process = RecordOf<typeof process>;
export type ProcessTread = RecordOf<typeof processTread>;
