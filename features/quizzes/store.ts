import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { quiz } from "#common/records/quiz.ts";
import { quizQuestion, quizQuestionCollection } from "#common/records/quizQuestion.ts";
import { quizResult } from "#common/records/quizResult.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { requestAction } from "#core/requests/action.ts";
import { toPath, patch } from "#core/requests/requests.ts";
import { declareSection } from "#kit/section/section.ts";
import * as names from "./names.ts";
import { canDelete } from "./results/permissions.ts";

const quizRelations = [
  "vacancies",
  "questions.question.options",
  "questions.question.tags",
  "responsible.user",
  "tokens.user",
  "tokens.candidate",
  "tokens.assignedBy",
] as const;
/** A test with the records that its page and form need. */
export type QuizEntry = RecordWith<"quiz", (typeof quizRelations)[number]>;

export const quizzes = declareSection({
  ...names.tests,
  record: quiz,
  path: "/quizzes",
  storeKey: "quizzes.common",
  relations: { list: [], item: quizRelations },
  requestRelations: { list: ["results.count"], item: ["vacancies", "questions.question", "tokens", "responsible"] },
  notCopied: ["tokens", "vacancies"],
  event: "quizzes:common.update",
  paged: true,
  hasPage: true,
  formLinksBackToPage: true,
  select: { filters: { status: "active" } },
  savedListState: ["filters", "perPage", "page"],
});

const questionRelations = ["options", "tags", "collections"] as const;
export type QuestionEntry = RecordWith<"quizQuestion", (typeof questionRelations)[number]>;

export const questions = declareSection({
  ...names.questions,
  record: quizQuestion,
  path: "/quizzes/questions",
  relations: { list: ["tags"], item: questionRelations },
  requestRelations: { list: ["tags", "quizzes.count"], item: ["options", "tags", "collections"] },
  event: "quizzes:questions.update",
  paged: true,
  hasPage: true,
  formLinksBackToPage: true,
  select: { orderBy: "name", orderDir: "asc" },
  savedListState: ["filters", "perPage", "page"],
});

export type CollectionEntry = RecordWith<"quizQuestionCollection">;

const path = "/quizzes/questions/collections";
export const collections = declareSection({
  ...names.collections,
  record: quizQuestionCollection,
  path,
  // `null` requests all levels of the tree, not only the first, because the search and the select fields need all collections
  list: { orderBy: "", orderDir: undefined, filters: { parentIds: null } },
  event: "quizzes:collections.update",
  nameOf: ({ title }) => String(title ?? ""),
  hasPage: true,
});

/** Moves a collection. Shows no success message, since the tree shows the new position. */
export const moveCollection = requestAction(
  "quizzes.collections/move",
  ({ id, ...position }: { id: Id; ordering: number; parent_id: Id | null }) => patch(toPath(path, id), position),
);

declare module "#core/records/joined.ts" {
  interface AddedProperties {
    /** People who are responsible for the test. */
    "quizResult.responsible": { id: Id; name: string }[];
  }
}
const readPermissions: Permission[] = ["quizzes.information.users.results.read", "quizzes.information.candidates.results.read"];

const resultRelations = ["answers.question.tags", "quiz", "candidate", "user.position", "reviewer.position", "assignedBy"] as const;
export type ResultEntry = RecordWith<"quizResult", (typeof resultRelations)[number]>;

export const results = declareSection({
  ...names.results,
  record: quizResult,
  path: "/quizzes/results",
  relations: { list: ["candidate", "user.position", "quiz"], item: resultRelations },
  requestRelations: {
    list: ["candidate", "user", "quiz"],
    item: ["answers", "quiz", "reviewer", "candidate", "user", "assigned_by", "responsible"],
  },
  // the standard "View" is for users who can open all results; for others, `useResultCommands` adds an item to those they can open
  commandPermissions: { view: { required: readPermissions }, delete: { required: [] } },
  // results have no form, so deleting them is the only command to check
  isAllowed: (_command, result, can, viewer) => canDelete(result, { can, id: viewer }),
  event: "quizzes:results.update",
  windowTitleOf: ({ candidate, user }) => (candidate ?? user)?.name,
  // shown in messages in place of the name, since results have none
  nameOf: () => "Updated",
  paged: true,
  hasPage: true,
  list: { orderBy: "created_at", orderDir: "desc" },
  savedListState: ["filters", "perPage", "page"],
});
