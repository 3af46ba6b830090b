/*
 * Declares the vacancies section once, from its record, endpoint, relations and list defaults, and
 * derives the entry type from the same relation names. The section object carries the hooks that
 * the rest of the feature uses.
 */
import { vacancy } from "#common/records/vacancy.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";

const listRelations = ["department"] as const;
/**
 * `as const` keeps the literal names, from which VacancyEntry builds its union. Without it the
 * union would widen to string.
 */
const itemRelations = [
  "department",
  "locations",
  "employments",
  "platformsVacancies.platform",
  "vacancySteps.automations.archivation",
  "vacancySteps.automations.template",
  "vacancySteps.automations.messageAccount",
  "vacancySteps.automations.survey",
  "vacancySteps.automations.quiz",
  "vacancySteps.step.automations.archivation",
  "vacancySteps.step.automations.template",
  "vacancySteps.step.automations.messageAccount",
  "vacancySteps.step.automations.survey",
  "vacancySteps.step.automations.quiz",
] as const;

/** A vacancy with its relations. In the list, only the department is loaded. */
export type VacancyEntry = RecordWith<"vacancy", (typeof itemRelations)[number]>;

/**
 * Relations asked for in requests have their own spelling, such as `platform_vacancy` beside
 * `platformsVacancies.platform`. Pickers start with open vacancies only, while the list sets no
 * default filter.
 */
export const vacancies = declareSection({
  key: "vacancies",
  one: "Vacancy",
  record: vacancy,
  path: "/vacancies/common",
  module: "recruiting",
  relations: { list: listRelations, item: itemRelations },
  requestRelations: {
    list: ["department", "feedback"],
    item: ["steps", "platform_vacancy", "department", "locations", "employments", "feedback"],
  },
  paged: true,
  hasPage: true,
  formLinksBackToPage: true,
  list: { orderBy: "status", orderDir: "desc" },
  select: { orderBy: "status_and_name", orderDir: "asc", filters: { status: "open" } },
  savedListState: ["filters", "perPage", "page"],
  savedAs: "vacancies.common.list",
});
