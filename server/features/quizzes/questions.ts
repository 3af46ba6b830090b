import type { Id } from "#common/api.ts";
import type { Lost } from "#common/losses.ts";
import { quizQuestion, quizQuestionOption } from "#common/records/quizQuestion.ts";
import { pick } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import { linkedTo, type Filter } from "../../engine/filters.ts";
import { lossesRoute } from "../../engine/losses.ts";
import { invalid } from "../../engine/refusal.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import type { Person } from "../../engine/person.ts";

const unmixed = {
  en: "Minimal 1 correct and 1 incorrect variants",
  ua: "Потрібні щонайменше 1 правильний і 1 неправильний варіант",
  ru: "Нужны как минимум 1 правильный и 1 неправильный вариант",
};

/** Options are copied into each attempt, and strangers can begin attempts. */
const mostOptions = 100;
const tooMany = {
  en: `A question has room for ${mostOptions} variants`,
  ua: `Запитання має місце для ${mostOptions} варіантів`,
  ru: `В вопросе есть место для ${mostOptions} вариантов`,
};

/** Open questions have no options; others need a correct and a wrong one. */
const check: Resource<typeof quizQuestion>["check"] = ({ store }, { values, rows }, known) => {
  if ((values.type ?? known?.type) === "open") {
    rows.options = [];
    values.shuffle = false;
    return;
  }
  const stored = new Map(known && store.find(quizQuestionOption, "questionId = ?", known.id).map(({ id, correct }) => [id, correct]));
  const marks = rows.options?.map(({ id, change }) => change.values.correct ?? stored.get(id!)) ?? [...stored.values()];
  if (!marks.includes(true) || !marks.includes(false)) throw invalid({ options: unmixed });
};

/** Without a collection, all questions are listed. */
const inCollection: Filter = {
  of: ["collections"],
  where: (asked, ...rest) => (asked.includes("null") ? undefined : linkedTo("collections").where(asked, ...rest)),
};

/** Everybody who can read tests can read their questions. */
const readsInside = (person: Person) => person.canAny(["quizzes.questions.read", "quizzes.tests.read"]);

/** Number of tests to name when a question is deleted that they contain. */
const fewTests = 5;

function placesOf(store: Store, question: Id): Lost[] {
  const tests = store.all<{ name: string }>(
    "SELECT name FROM quiz WHERE id IN (SELECT quizId FROM quizQuizQuestion WHERE questionId = ?) ORDER BY name_key",
    question,
  );
  if (tests.length === 0) return [];
  return [{ kind: "quizQuizQuestion", count: tests.length, names: tests.slice(0, fewTests).map(({ name }) => name) }];
}

const path = "/quizzes/questions";

export const questions = resource({
  path,
  record: quizQuestion,
  permissions: { read: "quizzes.questions.read", write: "quizzes.questions.write" },
  event: "quizzes:questions.update",
  orderBy: ["name", "created_at", "updated_at"],
  filters: { collectionId: inCollection },
  asked: { options: "options" },
  counts: { quizzesCount: "places" },
  fieldAliases: { collectionsIds: "collections" },
  readBody(body) {
    if (Array.isArray(body.options) && body.options.length > mostOptions) throw invalid({ options: tooMany });
    return body;
  },
  check,
  routes: (kind) => [lossesRoute(path, kind, ({ store }, id) => ({ deleted: placesOf(store, id), left: [] }))],
  rows: [{ record: quizQuestionOption }],
  inside: {
    read: readsInside,
    // reviewers may see the notes for reviewers; correct options are part of the answer
    reduce: (row) => pick(row, ["id", "name", "type", "note"]),
    properties: { options: { read: readsInside } },
    brings: ["options", "tags"],
  },
});
