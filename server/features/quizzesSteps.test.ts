/*
 * Checks which quiz a candidate is assigned when a recruiter's request puts them on a vacancy step
 * that has a test automation. The cases share one server, but each inserts its own quizzes,
 * vacancy, step and candidate, so the lookups go by the new candidate's id. A case supplies the
 * quiz values, the options and the extra permissions; the status, the stored tokens and the
 * history entry are then compared with the expected quiz name.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { automation } from "#common/records/automation.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiringHistory } from "#common/records/candidateHistory.ts";
import { quiz, quizQuizQuestion } from "#common/records/quiz.ts";
import { quizQuestion } from "#common/records/quizQuestion.ts";
import { step } from "#common/records/step.ts";
import { token } from "#common/records/token.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { startTesting, type Testing } from "../testing.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

const hiringPermissions = [
  "candidates.information.main.read",
  "candidates.information.vacancies.read",
  "candidates.information.vacancies.write",
];
const allOffices = ["candidates.location.other.read", "candidates.location.other.write"];

/**
 * Taken from the second parameter of `insert` for quizzes, so the values in the table below are
 * checked against that record's type.
 */
type QuizValues = Parameters<typeof vorkan.store.insert<typeof quiz>>[1];
/** The test of the step is called "Logic". Each request asks for "Other". */
const cases: [name: string, quizValues: QuizValues, options: { enable: boolean; keys?: string[] }, assigned: string | undefined][] = [
  ["the test of the step, even if another one is requested", {}, { enable: true }, "Logic"],
  ["another test, if the user can read tests", {}, { enable: true, keys: ["quizzes.tests.read"] }, "Other"],
  ["no test if it is disabled", {}, { enable: false }, undefined],
  ["no blocked test", { status: "block" }, { enable: true }, undefined],
];

test.each(cases)("a candidate who enters a step gets %s", async (_, quizValues, { enable, keys = [] }, expected) => {
  const { store } = vorkan;
  const recruiter = vorkan.person([...hiringPermissions, ...allOffices, ...keys]);
  const questionId = store.insert(quizQuestion, { name: "Odd one", text: "Which one is odd?" });
  const quizId = store.insert(quiz, { name: "Logic", ...quizValues });
  const otherQuizId = store.insert(quiz, { name: "Other" });
  for (const testId of [quizId, otherQuizId]) store.insert(quizQuizQuestion, { quizId: testId, questionId });
  const [vacancyId, stepId] = [store.insert(vacancy, { name: "Baker" }), store.insert(step, { name: "Test" })];
  const vacancyStepId = store.insert(vacancyStep, { vacancyId, stepId });
  const id = store.insert(automation, { vacancyStepId, type: "test", quizId });
  const candidateId = store.insert(candidate, { firstName: "Ada", lastName: "Byron" });
  // The stored automation holds `quizId` while the request asks for `otherQuizId`, so the name of
  // the assigned quiz shows which of the two has won.
  const automationParams = [{ id, enable, additional: { quizId: otherQuizId } }];
  const response = await recruiter.post("/candidates/vacancies", { candidateId, vacancyId, steps: [{ stepId }], automationParams });
  // Two cases expect no quiz. The blocked one is enabled and gives 422, while the disabled one has
  // nothing to assign and gives 200.
  const isRefused = enable && !expected;
  expect(response.status).toBe(isRefused ? 422 : 200);

  const links = store.find(token, "candidateId = ?", candidateId);
  expect(links.map((link) => store.get(quiz, link.quizId!)!.name)).toEqual(expected ? [expected] : []);
  if (isRefused) return;
  const [historyEntry] = store.find(candidateHiringHistory, "candidateVacancyId = ? AND field = 'automations'", response.body.result);
  // A disabled automation still leaves a history entry, with `enable: false` and the name of the
  // step's own quiz.
  expect(historyEntry!.payload).toMatchObject({ enable: !!expected, quizName: expected ?? "Logic" });
});
