import { quiz, quizQuizQuestion, quizResponsible } from "#common/records/quiz.ts";
import { pick } from "../../engine/data/kind.ts";
import { linkedTo, oneOf } from "../../engine/filters.ts";
import { invalid } from "../../engine/refusal.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import { withoutTwins } from "../../engine/rows.ts";
import { linksRoute, canHandOut } from "../tokens/public.ts";

/** The rights to ask people of either kind to take a test. */
export const assignPermissions = { users: "quizzes.users.other.assign", candidates: "quizzes.candidates.assign" } as const;

/** Each attempt copies them, and strangers begin attempts. */
const mostQuestions = 300;
const faults = {
  none: {
    en: "A test needs at least one question",
    ua: "Тест повинен мати хоча б одне запитання",
    ru: "В тесте должен быть хотя бы один вопрос",
  },
  tooMany: {
    en: `A test has room for ${mostQuestions} questions`,
    ua: `Тест має місце для ${mostQuestions} запитань`,
    ru: `В тесте есть место для ${mostQuestions} вопросов`,
  },
};

const check: Resource<typeof quiz>["check"] = (_call, { values, rows }, known) => {
  // nothing has to be reached
  if (values.passGrade === 0) values.passGrade = null;
  if (rows.questions ? rows.questions.length === 0 : !known) throw invalid({ questions: faults.none });
};

const path = "/quizzes";

export const tests = resource({
  path,
  record: quiz,
  permissions: { read: "quizzes.tests.read", write: "quizzes.module.write" },
  event: "quizzes:common.update",
  orderBy: ["name", "status", "created_at", "updated_at"],
  filters: {
    vacancyIds: linkedTo("vacancies"),
    questionIds: linkedTo("questions.question"),
    status: oneOf("status"),
  },
  // what others show of a test: its name, and what a result is measured by
  reduce: (row) => pick(row, ["id", "name", "status", "passGrade"]),
  asked: { questions: ["questions", "questions.question"], responsible: "responsible" },
  counts: { submitted: "results" },
  properties: {
    tokens: { read: (person) => canHandOut(person, "quiz") },
    vacancies: { write: "vacancies.module.write" },
    // results have lists of their own, where rights are asked for
    results: { read: () => false },
  },
  fieldAliases: { questions: { quizQuestionId: "questionId" }, responsible: { responsibleUserId: "userId" } },
  readBody({ questions, responsible, ...body }) {
    if (Array.isArray(questions) && questions.length > mostQuestions) throw invalid({ questions: faults.tooMany });
    return {
      ...body,
      questions: withoutTwins(questions, ({ questionId }) => questionId),
      responsible: withoutTwins(responsible, ({ userId }) => userId),
    };
  },
  check,
  routes: (kind) => [linksRoute(path, kind, "quiz", "quizzesExternalAccess")],
  rows: [
    { record: quizQuizQuestion, brings: ["question"] },
    { record: quizResponsible, brings: ["user"] },
  ],
});
