import type { RecordWith } from "./joined.ts";

/** Relations shown in lists. */
export const listedRelations = [
  "tags",
  "usersCandidates.user",
  "associatedUser",
  "linkedVacancies.vacancy.department",
  "linkedVacancies.linkedSteps.step",
] as const;
/** Relations shown on a candidate's page and in the form. */
export const candidateRelations = [
  ...listedRelations,
  "gender",
  "files",
  "skills.skill",
  "skills.range",
  "linkedVacancies.platform",
  "linkedVacancies.location",
  "linkedVacancies.employments",
  "linkedVacancies.vacancy.vacancySteps.automations.template",
  "linkedVacancies.vacancy.vacancySteps.automations.messageAccount",
  "linkedVacancies.vacancy.vacancySteps.automations.survey",
  "linkedVacancies.vacancy.vacancySteps.automations.quiz",
  "linkedVacancies.vacancy.vacancySteps.step.automations.template",
  "linkedVacancies.vacancy.vacancySteps.step.automations.messageAccount",
  "linkedVacancies.vacancy.vacancySteps.step.automations.survey",
  "linkedVacancies.vacancy.vacancySteps.step.automations.quiz",
] as const;

/** Candidate with hirings and their relations, for pages and forms. */
export type CandidateEntry = RecordWith<"candidate", (typeof candidateRelations)[number]>;
/** Hiring of a candidate. */
export type HiringEntry = NonNullable<CandidateEntry["linkedVacancies"]>[number];
