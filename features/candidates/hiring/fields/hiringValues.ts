import type { Id } from "#common/api.ts";
import { isSalary } from "#common/formats.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { AutomationAnswer } from "#features/automations/public.ts";
import type { VacancyEntry } from "#features/vacancies/public.ts";
import { toDay } from "#kit/form/day.ts";
import type { FormError } from "#kit/form/formRules.ts";
import type { HiringValues } from "../../hirings.ts";
import type { HiringEntry } from "../../store.ts";
import { automationParamsFor, type EnteringCandidate } from "./automationParams.ts";

/** Form values of a hiring. */
export type HiringForm = {
  /** Only existing hirings have an id. Their steps cannot be changed in the form. */
  id?: Id;
  vacancyId: Id;
  /** Empty until the vacancy has filled in the form, and null if it has no steps. */
  stepId: Id | null;
  employmentIds: Id[];
  locationId: Id;
  platformId: Id;
  platformFee: string;
  candidateCashSalary: string;
  candidateCashCurrency: string;
  closedAt: DateValue;
  automationParams?: AutomationAnswer[];
};

export const newHiring: HiringForm = {
  vacancyId: "",
  stepId: "",
  employmentIds: [],
  locationId: "",
  platformId: "",
  platformFee: "",
  candidateCashSalary: "",
  candidateCashCurrency: "USD",
  closedAt: null,
};

export const toHiringForm = (hiring: HiringEntry): HiringForm => ({
  id: hiring.id,
  vacancyId: hiring.vacancyId ?? "",
  stepId: hiring.linkedSteps?.find(({ current }) => current)?.stepId ?? null,
  employmentIds: (hiring.employments ?? []).map(({ id }) => id),
  locationId: hiring.locationId ?? "",
  platformId: hiring.platformId ?? "",
  platformFee: hiring.platformFee ?? "",
  candidateCashSalary: hiring.candidateCashSalary ?? "",
  candidateCashCurrency: hiring.candidateCashCurrency ?? "",
  closedAt: hiring.closedAt,
});

/** Converts a hiring to a request. */
export function toHiringBody({ id, stepId, closedAt, automationParams, ...values }: HiringForm): HiringValues & { id?: Id; vacancyId: Id } {
  return {
    ...values,
    ...(closedAt && { closedAt: toDay(closedAt) }),
    ...(id ? { id } : { steps: stepId ? [{ stepId }] : [] }),
    ...(automationParams?.length && { automationParams }),
  };
}

export const isFinalType = (type?: StepType) => !!type && type !== "process";

const texts = "candidates:components.form.validation";
const { max } = candidateHiring.fields.platformFee;

type ValidationContext = {
  stepType?: StepType;
  /** Whether the vacancy has steps to select. */
  hasSteps?: boolean;
};

/** Returns the errors of a hiring. Existing hirings need neither a vacancy nor a step, because their vacancy may have been deleted. */
export function findHiringErrors(hiring: HiringForm, { stepType, hasSteps = true }: ValidationContext = {}): FormError[] {
  const { id, vacancyId, stepId, platformFee, candidateCashSalary, candidateCashCurrency, closedAt } = hiring;
  const salary = candidateCashSalary?.trim();
  return [
    ["vacancyId", `${texts}.vacancyRequired`, !id && !vacancyId],
    ["stepId", `${texts}.stepIsRequired`, !id && !stepId && hasSteps],
    ["platformFee", `${texts}.vacancies.platformFee.max`, platformFee?.trim().length > max],
    ["candidateCashSalary", `${texts}.invalidSalaryFormat`, salary && !isSalary(salary)],
    ["candidateCashCurrency", `${texts}.currencyRequired`, salary && !candidateCashCurrency],
    ["closedAt", `${texts}.vacancies.closedAt.required`, !id && !closedAt && isFinalType(stepType)],
  ];
}

/** Returns a vacancy's steps in order. */
export const pipelineOf = ({ vacancySteps }: Pick<VacancyEntry, "vacancySteps">) =>
  (vacancySteps ?? []).toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0));

type StepContext = { vacancy: VacancyEntry; person: EnteringCandidate; today: string };

/** Returns the first step that is not final, or the first one if all are. */
function firstStepOf(vacancy: Parameters<typeof pipelineOf>[0]) {
  const steps = pipelineOf(vacancy);
  return steps.find(({ step }) => step && !isFinalType(step.type)) ?? steps[0];
}

/** Returns the values that change with the selected step. A selected end date is kept as long as the step needs one. */
export function stepValues(stepId: Id | null, { vacancy, person, today }: StepContext, closedAt?: DateValue): Partial<HiringForm> {
  const entered = pipelineOf(vacancy).find(({ step }) => step?.id === stepId);
  return {
    stepId,
    closedAt: isFinalType(entered?.step?.type) ? closedAt || today : null,
    automationParams: automationParamsFor(entered, person),
  };
}

/** Returns the initial values of a hiring for a newly selected vacancy. The expected salary and the platform are kept. */
export const startValues = (context: StepContext, currency: string): Partial<HiringForm> => ({
  employmentIds: [],
  locationId: "",
  candidateCashCurrency: context.vacancy.cashCurrency || currency,
  ...stepValues(firstStepOf(context.vacancy)?.step?.id ?? null, context),
});
