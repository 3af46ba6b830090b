import type { Id } from "#common/api.ts";
import type { Lost } from "#common/losses.ts";
import { quizQuizQuestion } from "#common/records/quiz.ts";
import { quizQuestion, quizQuestionOption } from "#common/records/quizQuestion.ts";
import { userRoute } from "../../engine/call.ts";
import { pick } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import { linkedTo, type Filter } from "../../engine/filters.ts";
import { lossesRoute } from "../../engine/losses.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import type { Person } from "../../engine/person.ts";
import { remove } from "../../engine/writing.ts";
import { broadcastTest } from "./notifications.ts";

const missingVariants = {
  en: "Minimal 1 correct and 1 incorrect variants",
  ua: "Потрібні щонайменше 1 правильний і 1 неправильний варіант",
  ru: "Нужны как минимум 1 правильный и 1 неправильный вариант",
};

/** Limited, because each attempt copies the options, and visitors can start attempts. */
const maxOptions = 100;
const tooMany = {
  en: `A question has room for ${maxOptions} variants`,
  ua: `Запитання має місце для ${maxOptions} варіантів`,
  ru: `В вопросе есть место для ${maxOptions} вариантов`,
};

/** Open questions have no options; others need a correct and a wrong one. */
const check: Resource<typeof quizQuestion>["check"] = ({ store }, { values, rows }, record) => {
  if ((values.type ?? record?.type) === "open") {
    rows.options = [];
    values.shuffle = false;
    return;
  }
  const stored = new Map(record && store.find(quizQuestionOption, "questionId = ?", record.id).map(({ id, correct }) => [id, correct]));
  const correctFlags = rows.options?.map(({ id, change }) => change.values.correct ?? stored.get(id!)) ?? [...stored.values()];
  if (!correctFlags.includes(true) || !correctFlags.includes(false)) throw invalidFields({ options: missingVariants });
};

/** Filters by collections; "null" lists all questions. */
const inCollection: Filter = {
  of: ["collections"],
  where: (ids, ...rest) => (ids.includes("null") ? undefined : linkedTo("collections").where(ids, ...rest)),
};

/** Everybody who can read tests can read their questions. */
const canReadQuestion = (person: Person) => person.canAny(["quizzes.questions.read", "quizzes.tests.read"]);

/** Maximum number of tests that the warning before the deletion of a question names. */
const maxNamedTests = 5;

function lossesOf(store: Store, question: Id): Lost[] {
  const tests = store.all<{ name: string }>(
    "SELECT name FROM quiz WHERE id IN (SELECT quizId FROM quizQuizQuestion WHERE questionId = ?) ORDER BY name_key",
    question,
  );
  if (tests.length === 0) return [];
  return [{ kind: "quizQuizQuestion", count: tests.length, names: tests.slice(0, maxNamedTests).map(({ name }) => name) }];
}

const path = "/quizzes/questions";

export const questions = resource({
  path,
  record: quizQuestion,
  permissions: { read: "quizzes.questions.read", write: "quizzes.questions.write" },
  event: "quizzes:questions.update",
  orderBy: ["name", "created_at", "updated_at"],
  filters: { collectionId: inCollection },
  // named here, so that options are included only on request
  requestNames: { options: "options" },
  counts: { quizzesCount: "places" },
  fieldAliases: { collectionsIds: "collections" },
  readBody(body) {
    if (Array.isArray(body.options) && body.options.length > maxOptions) throw invalidFields({ options: tooMany });
    return body;
  },
  check,
  routes: (kind) => [
    lossesRoute(path, kind, ({ store }, id) => ({ deleted: lossesOf(store, id), left: [] })),
    userRoute("DELETE", `${path}/:id`, (call) => {
      const places = call.store.find(quizQuizQuestion, "questionId = ?", call.params.id!);
      const response = remove(call, kind);
      // the tests that contained the question are shorter now
      for (const { quizId } of places) broadcastTest(call, quizId);
      return response;
    }),
  ],
  rows: [{ record: quizQuestionOption }],
  whenIncluded: {
    read: canReadQuestion,
    // Reviewers who cannot read questions still see the notes for reviewers. They do not need the options, which each answer has copied.
    toPublic: (row) => pick(row, ["id", "name", "type", "note"]),
    properties: { options: { read: canReadQuestion } },
    included: ["options", "tags"],
  },
});
