/*
 * Checks how the values of a hiring form come about, are validated and become a request. Small
 * builders create vacancies with a first, a middle and a final step, and the tables run them
 * through `startValues`, `stepValues` and `findHiringErrors`. The request test covers
 * `toHiringBody`, where new and existing hirings differ. The last table covers the salary warning
 * of `exceedsRange`, which is separate from the validation errors.
 */
import { expect, test } from "vitest";
import type { VacancyEntry } from "#features/vacancies/public.ts";
import { findHiringErrors, newHiring, startValues, stepValues, toHiringBody, type HiringForm } from "./hiringValues.ts";
import { exceedsRange } from "./SalaryFields.tsx";

const archiving = { id: "archive", type: "archivation", archivation: { rule: "immediately" } };
/**
 * A vacancy step has its own id besides that of the step it refers to: "call" becomes `own call`
 * around a step `call`. Forms select by the inner id, while automations target the outer one.
 */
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
/**
 * Automations are expected to be enabled by default and to target the vacancy step, hence `own
 * call` and not `call`.
 */
const archiveParams = [expect.objectContaining({ id: "archive", enable: true, targetId: "own call" })];

/**
 * The final step has the lowest ordering here, so taking simply the first step would give `hired`
 * instead of `talk`.
 */
const hiredFirst = vacancy("", vacancyStep("hired", 0, "successful"), vacancyStep("talk", 1, "process"));
// The first vacancy lists its steps in reverse, so the case passes only if they are sorted by
// `ordering`. Only a final starting step brings a date.
test.each<[string, VacancyEntry, Partial<HiringForm>]>([
  ["the first step by ordering", vacancy("UAH", hired, talk, call), { stepId: "call", closedAt: null, automationParams: archiveParams }],
  ["the first step that is not final", hiredFirst, { stepId: "talk", closedAt: null, automationParams: [] }],
  ["a final step if there is no other, with today's date", vacancy("", hired), { stepId: "hired", closedAt: today, automationParams: [] }],
])("a hiring starts on %s", (_, ofVacancy, expected) => {
  expect(startValues(contextOf(ofVacancy), "EUR")).toMatchObject(expected);
});

// An empty currency must fall back to the given one just like null, so a check for null alone
// would fail the second row.
test.each([
  ["UAH", "UAH"],
  ["", "EUR"],
  [null, "EUR"],
])("for a vacancy with the currency %j, the salary of a new hiring is in %s", (cashCurrency, expected) => {
  expect(startValues(contextOf(vacancy(cashCurrency, talk)), "EUR").candidateCashCurrency).toBe(expected);
});

// The columns after the step are the date before the selection, the expected date and the expected
// automations. In the third row a date already chosen is dropped, because `talk` is not final.
test.each([
  ["a final step gets a date", "hired", null, today, []],
  ["a selected date is kept", "hired", "2026-12-24", "2026-12-24", []],
  ["other steps have no date", "talk", "2026-12-24", null, []],
  ["a step with automations gets their default decisions", "call", null, null, archiveParams],
])("selecting another step: %s", (_, stepId, before, closedAt, automationParams) => {
  expect(stepValues(stepId, contextOf(vacancy("UAH", call, talk, hired)), before)).toEqual({ stepId, closedAt, automationParams });
});

/**
 * Has no id and therefore counts as new, so the vacancy and step rules apply. The currency USD
 * comes from `newHiring`, which is why the salary rows yield no currency error unless they clear
 * it.
 */
const validHiring = { ...newHiring, vacancyId: "cook", stepId: "talk" };

test.each<[string, Partial<HiringForm>, string[]]>([
  ["a valid hiring", {}, []],
  ["nothing selected", { vacancyId: "", stepId: "" }, ["vacancyRequired", "stepIsRequired"]],
  ["a vacancy without steps", { vacancyId: "stepless", stepId: "" }, []],
  ["a range", { candidateCashSalary: "800-1000" }, []],
  ["a range with two equal amounts", { candidateCashSalary: "1000-1000" }, ["invalidSalaryFormat"]],
  ["a range followed by more text", { candidateCashSalary: "100-200-abc" }, ["invalidSalaryFormat"]],
  ["a salary without a currency", { candidateCashSalary: "800", candidateCashCurrency: "" }, ["currencyRequired"]],
  ["a long fee", { platformFee: "x".repeat(191) }, ["vacancies.platformFee.max"]],
  ["a final step without a date", { stepId: "hired" }, ["vacancies.closedAt.required"]],
  ["an existing hiring whose vacancy was deleted", { id: "stored", vacancyId: "", stepId: "" }, []],
])("the form validates %s", (_, values, expected) => {
  // The validator gets the step's type and the existence of steps from its caller, so both are
  // derived from the row's ids: `hired` stands for a final step and `stepless` for a vacancy with
  // nothing to select.
  const errors = findHiringErrors(
    { ...validHiring, ...values },
    { stepType: values.stepId === "hired" ? "successful" : undefined, hasSteps: values.vacancyId !== "stepless" },
  );
  // Each error is a tuple of field, text and condition, and the list also contains rules that are
  // met. Only texts whose condition is truthy remain, in the order of the rules.
  const found = errors.flatMap(([, text, isWrong]) => (isWrong ? [text.replace("candidates:components.form.validation.", "")] : []));
  expect(found).toEqual(expected);
});

test("a new hiring is sent with its step and automations, an existing one without", () => {
  // The user has declined this automation. The answer must still be sent, as `enable: false` is a
  // decision and not a missing value.
  const automationParams = [{ id: "archive", enable: false, targetId: "own call", targetType: "vacancy_steps" as const }];
  // in Kyiv it is already the 25th, but the day is sent as written
  const sent = toHiringBody({ ...validHiring, id: "", closedAt: new Date("2026-12-24T22:30:00Z"), automationParams });
  // The empty id counts as none, so `stepId` is turned into a `steps` list with one entry.
  expect(sent).toMatchObject({ vacancyId: "cook", steps: [{ stepId: "talk" }], closedAt: "2026-12-24", automationParams });
  // An empty list of answers is left out entirely instead of being sent as `[]`.
  const existing = toHiringBody({ ...validHiring, id: "stored", automationParams: [] });
  for (const property of ["steps", "stepId", "automationParams"]) expect(existing).not.toHaveProperty(property);
});

// An amount equal to the maximum is accepted. A range warns only if its lower end is too high:
// 800-1000 still overlaps with 900, 1000-1200 does not. Another currency warns even at 900, but an
// empty salary never does.
test.each([
  ["1000", "USD", true],
  ["900", "USD", false],
  ["900", "EUR", true],
  ["", "EUR", false],
  ["800-1000", "USD", false],
  ["1000-1200", "USD", true],
])("an expected salary of %j %s causes a warning for a vacancy with up to 900 USD: %s", (salary, currency, expected) => {
  expect(exceedsRange(salary, currency, { cashSalaryMin: null, cashSalaryMax: 900, cashCurrency: "USD" })).toBe(expected);
});
