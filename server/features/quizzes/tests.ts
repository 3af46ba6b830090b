/*
 * Declares how tests are read, listed and saved, together with their questions and responsible
 * people. A request body is first limited in size and cleared of duplicates in readBody, while
 * check holds the rules that depend on whether the test already exists. Links for taking a test
 * come from the tokens feature, both as a relation and as a route.
 */
import { quiz, quizQuizQuestion, quizResponsible } from "#common/records/quiz.ts";
import { pick } from "../../engine/data/kind.ts";
import { linkedTo, oneOf } from "../../engine/filters.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import { withoutDuplicates } from "../../engine/rows.ts";
import { canCreateLinks, collectLinks, linksRoute } from "../tokens/public.ts";

/** Limited, because each attempt copies the questions, and visitors can start attempts. */
const maxQuestions = 300;
const errors = {
  none: {
    en: "A test needs at least one question",
    ua: "Тест повинен мати хоча б одне запитання",
    ru: "В тесте должен быть хотя бы один вопрос",
  },
  tooMany: {
    en: `A test has room for ${maxQuestions} questions`,
    ua: `Тест має місце для ${maxQuestions} запитань`,
    ru: `В тесте есть место для ${maxQuestions} вопросов`,
  },
};

/**
 * Changes values in place. A missing list of questions differs from an empty one: renaming an
 * existing test without sending questions passes, sending an empty list is rejected, and a new
 * test is rejected in both cases.
 */
const check: Resource<typeof quiz>["check"] = (_call, { values, rows }, record) => {
  // a pass mark of 0 means none: a reviewer decides who passes
  if (values.passGrade === 0) values.passGrade = null;
  const isNew = !record;
  const hasNoQuestions = rows.questions ? rows.questions.length === 0 : isNew;
  if (hasNoQuestions) throw invalidFields({ questions: errors.none });
};

const path = "/quizzes";
/** Type of the tokens in links for taking a test. */
const linkType = "quizzesExternalAccess";

/**
 * The event has the same name as the one that broadcastTest sends when links or results change, so
 * a new name has to be set in both places.
 */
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
  // other records show the test's name, and results also its pass mark
  toPublic: (row) => pick(row, ["id", "name", "status", "passGrade"]),
  requestNames: { questions: ["questions", "questions.question"], responsible: "responsible" },
  counts: { submitted: "results" },
  computedRelations: { tokens: collectLinks("quizId") },
  properties: {
    tokens: { read: (person) => canCreateLinks(person, "quiz") },
    vacancies: { write: "vacancies.module.write" },
    // results have their own lists, which check permissions
    results: { read: () => false },
  },
  fieldAliases: { questions: { quizQuestionId: "questionId" }, responsible: { responsibleUserId: "userId" } },
  // The limit applies to the list as sent, before duplicates are dropped: 301 entries are rejected
  // even if two name the same question. Duplicates are recognised by questionId and userId, the
  // names to which fieldAliases maps quizQuestionId and responsibleUserId.
  readBody({ questions, responsible, ...body }) {
    if (Array.isArray(questions) && questions.length > maxQuestions) throw invalidFields({ questions: errors.tooMany });
    return {
      ...body,
      questions: withoutDuplicates(questions, ({ questionId }) => questionId),
      responsible: withoutDuplicates(responsible, ({ userId }) => userId),
    };
  },
  check,
  routes: (kind) => [linksRoute(path, kind, "quiz", linkType)],
  rows: [
    { record: quizQuizQuestion, included: ["question"] },
    { record: quizResponsible, included: ["user"] },
  ],
});
