/*
 * Describes candidates to declareSection once and takes the section's hooks from the result. The
 * declaration joins the record type with its path, permissions, relations, saved list state and
 * the lists sent with a form. A list request names five relations, while a request for a single
 * candidate names the longer itemRelations. An entry that came from the list therefore cannot be
 * relied on for files, chats or educations, and code that needs them should start from a single
 * candidate.
 */
import { candidateFormKeys } from "#common/permissions/formKeys.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateRelations, listedRelations } from "#core/records/candidate.ts";
import { sentFiles } from "#features/files/public.ts";
import { declareSection } from "#kit/section/section.ts";

/** The relations loaded with every single candidate. If any were missing, boxes would disappear and an open form would send old lists. */
const itemRelations = [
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

export type { CandidateEntry, HiringEntry } from "#core/records/candidate.ts";

/**
 * Reading, writing, editing and deleting do not share one permission: edit is compared with the
 * whole set of candidateFormKeys in the "some" mode, and delete has a key of its own. The names in
 * requestRelations are those of the request, in snake case, whereas sentLists also gives the
 * property of the entry, as in linked_vacancies.* and linkedVacancies. A relation that the form
 * sends back as a list must stay in itemRelations too.
 */
export const candidates = declareSection({
  key: "candidates",
  storeKey: "candidates.common",
  path: "/candidates/common",
  record: candidate,
  permissions: { read: "candidates.information.main.read", write: "candidates.create" },
  commandPermissions: { edit: { required: candidateFormKeys, compare: "some" }, delete: "candidates.archive.delete" },
  // The command is ignored, so a readonly candidate refuses every command alike. A candidate whose
  // readonly is false or undefined passes, as the negation turns both into true.
  isAllowed: (_command, { readonly }) => !readonly,
  module: "recruiting",
  relations: { list: listedRelations, item: candidateRelations },
  requestRelations: { list: ["linked_vacancies.*", "users", "tags", "associated_user", "contacts"], item: itemRelations },
  sentLists: {
    files: sentFiles,
    vacancies: {
      relation: "linked_vacancies.*",
      property: "linkedVacancies",
      kind: "candidatesVacancy",
      // Reduces a linked vacancy to its own id and the id of the vacancy. Other properties, such
      // as status or createdAt, are dropped here, so a change to them does not travel with this
      // list.
      toEntry: ({ id, vacancyId }) => ({ id, vacancyId }),
    },
  },
  paged: true,
  select: { orderBy: "first_name", orderDir: "asc" },
  savedListState: ["filters", "perPage", "page"],
  hasPage: true,
  formLinksBackToPage: true,
  event: "candidates.update",
});

/**
 * The whole set stays exported under its general name, for code that takes the section's hooks as
 * one object.
 */
export const { hooks } = candidates;
/**
 * Destructuring separates the hooks from their object, so they are called without it. The new
 * names let a component import them beside the equally named hooks of another section.
 */
export const {
  useList: useCandidatesList,
  useItem: useCandidate,
  useItemById: useCandidateById,
  useOperations: useCandidateOperations,
} = hooks;
