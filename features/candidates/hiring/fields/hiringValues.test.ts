import { expect, test } from "vitest";
import type { VacancyEntry } from "#features/vacancies/public.ts";
import { findHiringErrors, newHiring, startValues, stepValues, toHiringBody, type HiringForm } from "./hiringValues.ts";
import { exceedsRange } from "./SalaryFields.tsx";

const archiving = { id: "archive", type: "archivation", archivation: { rule: "immediately" } };
const vacancyStep = (id: string, ordering: number, type: string, automations: object[] = []) => ({
  id: `own ${id}`,
  ordering,
  automations,
  step: { id, type },
});
const vacancy = (cashCurrency: string | null, ...vacancySteps: object[]) => ({ cashCurrency, vacancySteps }) as VacancyEntry;
const [call, talk, hired] = [
  vacancyStep("call", 0, "process", [archiving]),
  vacancyStep("talk", 1, "process"),
  vacancyStep("hired", 2, "successful"),
];
const today = "2026-12-31";
const contextOf = (ofVacancy: VacancyEntry) => ({ vacancy: ofVacancy, person: { id: "nina" }, today });
const archiveParams = [expect.objectContaining({ id: "archive", enable: true, targetId: "own call" })];

test.each([
  ["the first step by ordering", vacancy("UAH", hired, talk, call), ["UAH", "call", null, archiveParams]],
  [
    "the first step that is not final",
    vacancy("", vacancyStep("hired", 0, "successful"), vacancyStep("talk", 1, "process")),
    ["EUR", "talk", null, []],
  ],
  ["a step without automations", vacancy(null, talk, hired), ["EUR", "talk", null, []]],
  ["a final step, with today's date", vacancy("", hired), ["EUR", "hired", today, []]],
])("a hiring starts on %s", (_, ofVacancy, expected) => {
  const { candidateCashCurrency, stepId, closedAt, automationParams } = startValues(contextOf(ofVacancy), "EUR");
  expect([candidateCashCurrency, stepId, closedAt, automationParams]).toEqual(expected);
});

test.each([
  ["a final step gets a date", "hired", null, today, []],
  ["a selected date is kept", "hired", "2026-12-24", "2026-12-24", []],
  ["other steps have no date", "talk", "2026-12-24", null, []],
  ["a step with automations gets their default decisions", "call", null, null, archiveParams],
])("selecting another step: %s", (_, stepId, before, closedAt, automationParams) => {
  expect(stepValues(stepId, contextOf(vacancy("UAH", call, talk, hired)), before)).toEqual({ stepId, closedAt, automationParams });
});

const validHiring = { ...newHiring, vacancyId: "cook", stepId: "talk" };

test.each<[string, Partial<HiringForm>, string[]]>([
  ["nothing wrong", {}, []],
  ["nothing selected", { vacancyId: "", stepId: "" }, ["vacancyRequired", "stepIsRequired"]],
  ["a vacancy without steps", { vacancyId: "stepless", stepId: "" }, []],
  ["a range", { candidateCashSalary: "800-1000" }, []],
  ["a reversed range", { candidateCashSalary: "1000-1000" }, ["invalidSalaryFormat"]],
  ["more than a range", { candidateCashSalary: "100-200-abc" }, ["invalidSalaryFormat"]],
  ["a salary of no currency", { candidateCashSalary: "800", candidateCashCurrency: "" }, ["currencyRequired"]],
  ["a long fee", { platformFee: "x".repeat(191) }, ["vacancies.platformFee.max"]],
  ["a final step without a date", { stepId: "hired" }, ["vacancies.closedAt.required"]],
  ["an existing hiring whose vacancy was deleted", { id: "stored", vacancyId: "", stepId: "" }, []],
])("hiring errors: %s", (_, values, expected) => {
  const errors = findHiringErrors(
    { ...validHiring, ...values },
    values.stepId === "hired" ? "successful" : undefined,
    values.vacancyId !== "stepless",
  );
  const found = errors.flatMap(([, text, isWrong]) => (isWrong ? [text.replace("candidates:components.form.validation.", "")] : []));
  expect(found).toEqual(expected);
});

test("a new hiring is sent with its step and automations, an existing one without", () => {
  const automationParams = [{ id: "archive", enable: false, targetId: "own call", targetType: "vacancy_steps" as const }];
  const sent = toHiringBody({ ...validHiring, id: "", closedAt: new Date("2026-12-24T22:30:00Z"), automationParams });
  expect(sent).toMatchObject({ vacancyId: "cook", steps: [{ stepId: "talk" }], closedAt: "2026-12-24", automationParams });
  expect(Object.keys(toHiringBody({ ...validHiring, id: "stored", automationParams: [] }))).not.toEqual(
    expect.arrayContaining([expect.stringMatching(/^(steps|stepId|automationParams)$/)]),
  );
});

test.each([
  ["1000", "USD", true],
  ["900", "USD", false],
  ["900", "EUR", true],
  ["", "EUR", false],
  ["800-1000", "USD", false],
  ["1000-1200", "USD", true],
])("%s %s is more than 900 USD: %s", (salary, currency, expected) => {
  expect(exceedsRange(salary, currency, { cashSalaryMin: null, cashSalaryMax: 900, cashCurrency: "USD" })).toBe(expected);
});
