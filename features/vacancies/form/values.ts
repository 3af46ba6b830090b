import { ensureUrlScheme } from "#core/lib/text.ts";
import { joinsOf } from "#core/records/joined.ts";
import {
  automationsOf,
  newAutomation,
  storedAutomationsOf,
  toAutomationBody,
  type AutomationEntry,
  type AutomationFormValues,
} from "#features/automations/public.ts";
import type { StepEntry } from "#features/steps/public.ts";
import type { VacancyEntry } from "../store.ts";

/** Form values of a vacancy's step. Without a custom description or automations, those of the step itself apply. */
export type StepValues = {
  id?: string;
  stepId: string;
  customDescription: boolean;
  description: string;
  customAutomation: boolean;
  automations: AutomationFormValues[];
};

export type PublicationValues = { id?: string; platformId: string; link: string };

/** Form values that differ from the record's own properties. */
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

/** Relations of a `StepEntry`. */
export const stepJoins = joinsOf("step", [
  "automations.template",
  "automations.messageAccount",
  "automations.archivation",
  "automations.survey",
  "automations.quiz",
]);

/**
 * Returns the fields that drafts contain in another form. Their steps include the description and automations of the step itself if the
 * vacancy has none, because other clients show those of the draft.
 */
export const draftFieldsFor = (findStep: (id: string) => StepEntry | undefined) => ({
  steps: {
    row: { ...stepOf(""), automations: [newAutomation] },
    toDraft(values: StepValues): StepValues {
      const step = findStep(values.stepId);
      return {
        ...values,
        description: values.customDescription ? values.description : (step?.note ?? ""),
        automations: values.customAutomation ? values.automations : automationsOf(step?.automations),
      };
    },
    fromDraft: (values: StepValues): StepValues => ({
      ...values,
      description: values.customDescription ? values.description : "",
      automations: values.customAutomation ? values.automations : [],
    }),
  },
});

const idsOf = (records?: { id: string }[] | null) => (records ?? []).map(({ id }) => id);

/** Converts the steps and related records of a vacancy to form values. A copy has no forms and tests, and its rows have no ids. */
export function rowsOf(
  { vacancySteps, platformsVacancies, locations, employments, surveys, quizzes }: VacancyEntry,
  { isCopy }: { isCopy: boolean },
): VacancyRows {
  const withId = (id: string) => (isCopy ? {} : { id });
  const ownAutomationsOf = (entries: AutomationEntry[]) =>
    isCopy ? automationsOf(entries) : storedAutomationsOf(entries).map(({ id: _, ...values }) => values);
  return {
    steps: (vacancySteps ?? [])
      .toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0))
      .map(({ id, stepId, description, automations }) => ({
        ...withId(id),
        stepId,
        customDescription: !!description,
        description: description ?? "",
        customAutomation: !!automations?.length,
        automations: ownAutomationsOf(automations ?? []),
      })),
    platformsVacancies: (platformsVacancies ?? []).map(({ id, platformId, link }) => ({ ...withId(id), platformId, link: link ?? "" })),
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

/** Adds "https://" to links, since people often omit it. Empty links are not sent, which also clears them. */
const toPublicationBody = ({ id, platformId, link }: PublicationValues) => ({ id, platformId, link: ensureUrlScheme(link?.trim()) });

/** Properties that requests contain as text, which is empty without a value. */
const sentAsText = ["cashSalaryMin", "cashSalaryMax", "experienceFrom", "experienceTo"];

export function toBody({ steps, platformsVacancies, ...values }: Partial<VacancyRows>): Record<string, unknown> {
  const plainValues = Object.entries(values).map(([name, value]) => [name, sentAsText.includes(name) ? String(value ?? "") : value]);
  return {
    ...Object.fromEntries(plainValues),
    ...(steps && { steps: steps.map(toStepBody) }),
    ...(platformsVacancies && { platformsVacancies: platformsVacancies.map(toPublicationBody) }),
  };
}
