import { candidate } from "#common/records/candidate.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { formRights } from "./routes.tsx";
import { declareSection } from "#kit/section/section.ts";

const listed = [
  "tags",
  "usersCandidates.user",
  "associatedUser",
  "linkedVacancies.vacancy.department",
  "linkedVacancies.linkedSteps.step",
] as const;
const whole = [
  ...listed,
  "gender",
  "files",
  "skills.skill",
  "skills.range",
  "linkedVacancies.platform",
  "linkedVacancies.location",
  "linkedVacancies.employments",
  "linkedVacancies.vacancy.vacancySteps.automations.template",
  "linkedVacancies.vacancy.vacancySteps.step.automations.template",
] as const;

/** A candidate as pages and forms show one, with the hirings and all that they lead through. */
export type CandidateEntry = RecordWith<"candidate", (typeof whole)[number]>;
/** One of the hirings. */
export type HiringEntry = NonNullable<CandidateEntry["linkedVacancies"]>[number];

/**
 * What every load of one candidate asks for, whoever asks. Where less came along, boxes would be missing and an open form
 * would send old lists back.
 */
const asksOfOne = [
  "languages_ranges",
  "skills_ranges",
  "users",
  "associated_user",
  "contacts",
  "portfolios",
  "chats",
  "files",
  "tags",
  "survey_results",
  "evaluation_results",
  "quiz_results",
  "gender",
  "tokens",
  "fields_values",
  "educations",
  "experiences",
  "linked_vacancies.*",
  "events",
];

export const candidates = declareSection({
  key: "candidates",
  place: "candidates.common",
  path: "/candidates/common",
  record: candidate,
  rights: { read: "candidates.information.main.read", write: "candidates.create" },
  keys: { edit: { required: formRights, compare: "some" }, delete: "candidates.archive.delete" },
  allows: (_command, { readonly }) => !readonly,
  module: "recruiting",
  relations: { list: listed, item: whole },
  asks: { list: ["linked_vacancies.*", "users", "tags", "associated_user", "contacts"], item: asksOfOne },
  paged: true,
  select: { orderBy: "first_name", orderDir: "asc" },
  savedBesides: ["filters", "perPage", "page"],
  hasPage: true,
  backToPage: true,
  event: "candidates.update",
});

export const { hooks } = candidates;
export const {
  useList: useCandidatesList,
  useItem: useCandidate,
  useItemById: useCandidateById,
  useOperations: useCandidateOperations,
  useSelect: useCandidatesSelect,
  useResponse: useCandidatesResponse,
} = hooks;
