import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { quiz } from "#common/records/quiz.ts";
import { quizQuestion, quizQuestionCollection } from "#common/records/quizQuestion.ts";
import { quizResult } from "#common/records/quizResult.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { requestAction } from "#core/requests/action.ts";
import { below, patch } from "#core/requests/ask.ts";
import { declareSection } from "#kit/section/section.ts";
import * as names from "./names.ts";
import { canDelete } from "./results/permissions.ts";

const inTest = ["vacancies", "questions.question.options", "questions.question.tags", "responsible.user"] as const;
/** A test as its page and its form show it. */
export type QuizEntry = RecordWith<"quiz", (typeof inTest)[number]>;

export const quizzes = declareSection({
  ...names.tests,
  record: quiz,
  path: "/quizzes",
  place: "quizzes.common",
  relations: { list: [], item: inTest },
  asks: { item: ["vacancies", "questions.question", "responsible"] },
  notCopied: ["vacancies"],
  event: "quizzes:common.update",
  paged: true,
  hasPage: true,
  backToPage: true,
  select: { filters: { status: "active" } },
  savedBesides: ["filters", "perPage", "page"],
});

const inQuestion = ["options", "tags", "collections"] as const;
export type QuestionEntry = RecordWith<"quizQuestion", (typeof inQuestion)[number]>;

export const questions = declareSection({
  ...names.questions,
  record: quizQuestion,
  path: "/quizzes/questions",
  relations: { list: ["tags"], item: inQuestion },
  event: "quizzes:questions.update",
  paged: true,
  hasPage: true,
  backToPage: true,
  select: { orderBy: "name", orderDir: "asc" },
  savedBesides: ["filters", "perPage", "page"],
});

export type CollectionEntry = RecordWith<"quizQuestionCollection">;

const path = "/quizzes/questions/collections";
export const collections = declareSection({
  ...names.collections,
  record: quizQuestionCollection,
  path,
  // every collection at once: tree, search and pickers live on it
  list: { orderBy: "ordering", orderDir: "asc", filters: { parentIds: null } },
  event: "quizzes:collections.update",
  nameOf: ({ title }) => String(title ?? ""),
  hasPage: true,
});

/** Puts a collection elsewhere without a word about it: the tree shows what came of it. */
export const moveCollection = requestAction(
  "quizzes.collections/move",
  ({ id, ...place }: { id: Id; ordering: number; parent_id: Id | null }) => patch(below(path, id), place),
);

declare module "#core/records/joined.ts" {
  interface AddedProperties {
    /** The people who look after the test. */
    "quizResult.responsible": { id: Id; name: string }[];
  }
}
const opensResults: Permission[] = ["quizzes.information.users.results.read", "quizzes.information.candidates.results.read"];

const inResult = [
  "answers.question.tags",
  "answers.reviewer.position",
  "quiz",
  "candidate",
  "user.position",
  "reviewer.position",
  "assignedBy",
] as const;
export type ResultEntry = RecordWith<"quizResult", (typeof inResult)[number]>;

export const results = declareSection({
  ...names.results,
  record: quizResult,
  path: "/quizzes/results",
  relations: { list: ["candidate", "user.position", "quiz"], item: inResult },
  asks: {
    list: ["candidate", "user", "quiz", "responsible"],
    item: ["answers", "quiz", "reviewer", "candidate", "user", "assigned_by", "responsible"],
  },
  // whoever holds one of them opens some results
  keys: { view: { required: opensResults }, delete: { required: [] } },
  allows: (_command, result, can, viewer) => canDelete(result, { can, id: viewer }),
  event: "quizzes:results.update",
  // a result has no name of its own
  nameOf: () => "Updated",
  paged: true,
  hasPage: true,
  list: { orderBy: "created_at", orderDir: "desc" },
  savedBesides: ["filters", "perPage", "page"],
});
