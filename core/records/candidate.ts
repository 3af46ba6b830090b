import type { RecordWith } from "./joined.ts";

/** What a list shows of candidates. */
export const listedRelations = [
  "tags",
  "usersCandidates.user",
  "associatedUser",
  "linkedVacancies.vacancy.department",
  "linkedVacancies.linkedSteps.step",
] as const;
/** What a candidate's record refers to. */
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

/** A candidate as pages and forms show one, with the hirings and all that they lead through. */
export type CandidateEntry = RecordWith<"candidate", (typeof candidateRelations)[number]>;
/** One of the hirings. */
export type HiringEntry = NonNullable<CandidateEntry["linkedVacancies"]>[number];
