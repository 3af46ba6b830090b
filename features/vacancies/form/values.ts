import { ensureUrlScheme } from "#core/lib/text.ts";
import { automationsOf, toAutomationBody, type AutomationFormValues } from "#features/automations/public.ts";
import type { VacancyEntry } from "../store.ts";

/** A stage of the vacancy. What is not its own comes from the step in the dictionary. */
export type StepValues = {
  id?: string;
  stepId: string;
  customDescription: boolean;
  description: string;
  customAutomation: boolean;
  automations: AutomationFormValues[];
};

export type PublicationValues = { id?: string; platformId: string; link: string };

/** What the form holds besides the vacancy's own fields. */
export type VacancyRows = {
  steps: StepValues[];
  platformsVacancies: PublicationValues[];
  locationIds: string[];
  employmentIds: string[];
  surveyIds: string[];
  quizIds: string[];
};

export const newPublication: PublicationValues = { platformId: "", link: "" };
export const stepOf = (stepId: string): StepValues => ({
  stepId,
  customDescription: false,
  description: "",
  customAutomation: false,
  automations: [],
});

export const stepIdsOf = (steps: StepValues[]) => steps.map(({ stepId }) => stepId);

const idsOf = (records?: { id: string }[] | null) => (records ?? []).map(({ id }) => id);

/** The rows of a vacancy as its form holds them. A copy gets rows of its own. */
export function rowsOf(
  { vacancySteps, platformsVacancies, locations, employments, surveys, quizzes }: VacancyEntry,
  isCopy: boolean,
): VacancyRows {
  const known = (id: string) => (isCopy ? {} : { id });
  return {
    steps: (vacancySteps ?? [])
      .toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0))
      .map(({ id, stepId, description, automations }) => ({
        ...known(id),
        stepId,
        customDescription: !!description,
        description: description ?? "",
        customAutomation: !!automations?.length,
        automations: automationsOf(automations),
      })),
    platformsVacancies: (platformsVacancies ?? []).map(({ id, platformId, link }) => ({ ...known(id), platformId, link: link ?? "" })),
    locationIds: idsOf(locations),
    employmentIds: idsOf(employments),
    surveyIds: isCopy ? [] : idsOf(surveys),
    quizIds: isCopy ? [] : idsOf(quizzes),
  };
}

const toStepBody = ({ id, stepId, customDescription, description, customAutomation, automations }: StepValues, ordering: number) => ({
  id,
  stepId,
  ordering,
  description: customDescription ? description : null,
  automations: customAutomation ? automations.map(toAutomationBody) : [],
});

/** People leave out what an address begins with. */
const toPublicationBody = ({ link, ...publication }: PublicationValues) => ({
  ...publication,
  link: ensureUrlScheme(link?.trim()) ?? null,
});

export function toBody({ steps, platformsVacancies, ...values }: Partial<VacancyRows>): Record<string, unknown> {
  return {
    ...values,
    ...(steps && { steps: steps.map(toStepBody) }),
    ...(platformsVacancies && { platformsVacancies: platformsVacancies.map(toPublicationBody) }),
  };
}
