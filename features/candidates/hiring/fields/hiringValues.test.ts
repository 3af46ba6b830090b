import { expect, test } from "vitest";
import type { VacancyEntry } from "#features/vacancies/public.ts";
import { findHiringErrors, newHiring, startValues, stepValues, toHiringBody, type HiringForm } from "./hiringValues.ts";
import { isAbove } from "./SalaryFields.tsx";

const archiving = { id: "archive", type: "archivation", archivation: { rule: "immediately" } };
const on = (id: string, ordering: number, type: string, automations: object[] = []) => ({
  id: `own ${id}`,
  ordering,
  automations,
  step: { id, type },
});
const vacancy = (cashCurrency: string | null, ...vacancySteps: object[]) => ({ cashCurrency, vacancySteps }) as VacancyEntry;
const [call, talk, hired] = [on("call", 0, "process", [archiving]), on("talk", 1, "process"), on("hired", 2, "successful")];
const today = "2026-12-31";
const entry = (of: VacancyEntry) => ({ vacancy: of, person: { id: "nina" }, today });
const archives = [expect.objectContaining({ id: "archive", enable: true, targetId: "own call" })];

test.each([
  ["the first of its steps, whatever their order", vacancy("UAH", hired, talk, call), ["UAH", "call", null, archives]],
  ["the first that ends nothing", vacancy("", on("hired", 0, "successful"), on("talk", 1, "process")), ["EUR", "talk", null, []]],
  ["a step without automations", vacancy(null, talk, hired), ["EUR", "talk", null, []]],
  ["a closing step, with the day of today", vacancy("", hired), ["EUR", "hired", today, []]],
])("a hiring begins on %s", (_, of, expected) => {
  const { candidateCashCurrency, stepId, closedAt, automationParams } = startValues(entry(of), "EUR");
  expect([candidateCashCurrency, stepId, closedAt, automationParams]).toEqual(expected);
});

test.each([
  ["a closing one gets a day", "hired", null, today, []],
  ["a day that was picked stays", "hired", "2026-12-24", "2026-12-24", []],
  ["an ordinary one has none", "talk", "2026-12-24", null, []],
  ["one that does something asks about it", "call", null, null, archives],
])("another step: %s", (_, stepId, before, closedAt, automationParams) => {
  expect(stepValues(stepId, entry(vacancy("UAH", call, talk, hired)), before)).toEqual({ stepId, closedAt, automationParams });
});

const whole = { ...newHiring, vacancyId: "cook", stepId: "talk" };

test.each<[string, Partial<HiringForm>, string[]]>([
  ["nothing wrong", {}, []],
  ["nothing chosen", { vacancyId: "", stepId: "" }, ["vacancyRequired", "stepIsRequired"]],
  ["a vacancy without steps", { vacancyId: "stepless", stepId: "" }, []],
  ["a range", { candidateCashSalary: "800-1000" }, []],
  ["a range the wrong way round", { candidateCashSalary: "1000-1000" }, ["invalidSalaryFormat"]],
  ["more than a range", { candidateCashSalary: "100-200-abc" }, ["invalidSalaryFormat"]],
  ["a salary of no currency", { candidateCashSalary: "800", candidateCashCurrency: "" }, ["currencyRequired"]],
  ["a long fee", { platformFee: "x".repeat(191) }, ["vacancies.platformFee.max"]],
  ["an end without a day", { stepId: "hired" }, ["vacancies.closedAt.required"]],
  ["a stored one, whose vacancy is gone", { id: "stored", vacancyId: "", stepId: "" }, []],
])("the rules: %s", (_, values, expected) => {
  const faults = findHiringErrors(
    { ...whole, ...values },
    values.stepId === "hired" ? "successful" : undefined,
    values.vacancyId !== "stepless",
  );
  const found = faults.flatMap(([, text, isWrong]) => (isWrong ? [text.replace("candidates:components.form.validation.", "")] : []));
  expect(found).toEqual(expected);
});

test("a new hiring tells its step and what happens there, a stored one keeps its steps", () => {
  const automationParams = [{ id: "archive", enable: false, targetId: "own call", targetType: "vacancy_steps" as const }];
  const sent = toHiringBody({ ...whole, id: "", closedAt: new Date("2026-12-24T22:30:00Z"), automationParams });
  expect(sent).toMatchObject({ vacancyId: "cook", steps: [{ stepId: "talk" }], closedAt: "2026-12-24", automationParams });
  expect(Object.keys(toHiringBody({ ...whole, id: "stored", automationParams: [] }))).not.toEqual(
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
  expect(isAbove(salary, currency, { cashSalaryMin: null, cashSalaryMax: 900, cashCurrency: "USD" })).toBe(expected);
});
