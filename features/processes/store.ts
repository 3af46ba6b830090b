/*
 * Declares the two data sections of processes, templates and assigned processes, together with the
 * types of their entries. Each list of relations serves twice: it configures the section and
 * determines which nested records the entry type contains. The names and permissions come from
 * `names.ts`.
 */
import { process } from "#common/records/process.ts";
import { processAssign } from "#common/records/processAssign.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";
import { assignedNames, templatesNames } from "./names.ts";

/**
 * `as const` keeps the paths as literal types. Without it they would widen to `string`, and
 * `ProcessEntry` could not be derived from them.
 */
const templateRelations = [
  "treads.responsible.particular.user.position",
  "treads.surveys",
  "treads.quizzes",
  "treads.checklist.options",
  "assigned.user",
] as const;

export type ProcessEntry = RecordWith<"process", (typeof templateRelations)[number]>;
/**
 * `NonNullable` is needed because `treads` can be absent from an entry, which is why the
 * conversions in `values.ts` fall back to an empty array.
 */
export type TreadEntry = NonNullable<ProcessEntry["treads"]>[number];

/**
 * The list requests no relations, so code that works with its rows must not count on `treads`; a
 * single item requests them. The properties in `notCopied` describe assignments of the original
 * template, which a copy does not share.
 */
export const processes = declareSection({
  ...templatesNames,
  record: process,
  paged: true,
  hasPage: true,
  formLinksBackToPage: true,
  savedListState: ["filters", "perPage", "page"],
  savedAs: "processes.common.list",
  relations: { item: templateRelations },
  requestRelations: { list: [], item: ["treads", "assigned"] },
  select: { orderDir: "asc" },
  notCopied: ["assigned", "assignedCount", "startedCount"],
  event: "process:common.update",
});

const assignedRelations = [
  "user.position",
  "process",
  "assignTreads.responsible.user.position",
  "assignTreads.relSurveys.survey",
  "assignTreads.relQuizzes.quiz",
  "assignTreads.surveyResults.survey",
  "assignTreads.quizzesResults.quiz",
  "assignTreads.relChecklist.options",
  "assignTreads.closedBy",
] as const;

export type ProcessAssignEntry = RecordWith<"processAssign", (typeof assignedRelations)[number]>;
export type AssignTreadEntry = NonNullable<ProcessAssignEntry["assignTreads"]>[number];

/**
 * `path` differs from the `url` in `assignedNames`: pages live at "/processes/active", while this
 * section names "/processes/assign".
 */
export const assignedProcesses = declareSection({
  ...assignedNames,
  record: processAssign,
  path: "/processes/assign",
  paged: true,
  hasPage: true,
  savedListState: ["filters", "perPage", "page"],
  savedAs: "processes.assign.list",
  relations: assignedRelations,
  requestRelations: { list: ["user", "process", "assign_treads"], item: ["user", "process", "assign_treads"] },
  list: { orderBy: "created_at" },
  commandPermissions: { view: "processes.module.read" },
  event: "process:assign.update",
});
