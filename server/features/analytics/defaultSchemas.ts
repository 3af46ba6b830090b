/*
 * Builds ready-made schemas from a short notation. Each is given as sections with lists of
 * figures, and `schemaOf` expands these into the nested rows that a schema form would send.
 * Categories and properties are plain strings here, so a misspelt one is not noticed by the
 * compiler.
 */
import type { AnalyticsOptions } from "#common/records/analyticSchema.ts";
import type { Row } from "../../engine/data/table.ts";

/**
 * Stands for eight combinations. The three words are separated by single spaces, because
 * `schemaOf` splits the string there.
 */
export type Kind = `${"User" | "Candidate"} ${"range" | "instance"} ${"text" | "diagram"}`;
/**
 * Options may be left out, as for figures in text format; `schemaOf` then stores an empty object.
 */
export type Figure = [category: string, property: string, options?: AnalyticsOptions];

/** Returns a schema in the format of its form. */
export const schemaOf = (name: string, kind: Kind, sections: Record<string, Figure[]>): Row => {
  // The order of the words in `Kind` decides which one becomes the entity, the period and the
  // format.
  const [entity, period, format] = kind.split(" ");
  // Numbers follow the order in which sections and figures are written, from 0. In "The company at
  // a glance", "Employees" gets 0 and "Where they work" 1, and the figures are numbered from 0
  // again in each section. A title that is a whole number would break this, since JavaScript lists
  // such keys first.
  return {
    name,
    entity,
    period,
    format,
    sections: Object.entries(sections).map(([title, figures], ordering) => ({
      name: title,
      ordering,
      fields: figures.map(([category, property, options = {}], index) => ({ category, property, details: {}, options, ordering: index })),
    })),
  };
};

/** Default schemas. The form cannot create schemas of all these types, so users copy a default one instead. */
export const defaultSchemas: Record<string, Row> = {
  company: schemaOf("The company at a glance", "User instance text", {
    Employees: [
      ["users", "countActiveUsers"],
      ["users", "countUsersByExperienceCategory"],
      ["users", "countActiveUsersForPeriod"],
    ],
    "Where they work": [
      ["departments", "countActiveUsersByDepartment"],
      ["positions", "countUsersByPosition"],
      ["locations", "countUsersByOffice"],
    ],
  }),
  departments: schemaOf("Employees by department", "User instance diagram", {
    "": [["departments", "countActiveUsersByDepartmentDiagram", { diagramType: ["pie", "bar"] }]],
  }),
  retention: schemaOf("Retention month by month", "User range diagram", {
    "": [["users", "retentionRateDiagram", { diagramType: ["bar"], xRange: "months" }]],
  }),
  hiring: schemaOf("Hiring", "Candidate range text", {
    Candidates: [
      ["candidates", "newCandidatesCount"],
      ["candidates", "countCandidatesDroppedOut"],
      ["candidates", "averageCandidateAge"],
      ["candidates", "countCandidatesByAgeGroup"],
    ],
    "How they come and go on": [
      ["platforms", "countCandidatesByPlatforms"],
      ["vacancies", "averageTimeToHire"],
    ],
  }),
  candidates: schemaOf("Candidates today", "Candidate instance text", {
    Candidates: [
      ["candidates", "countActiveCandidate"],
      ["candidates", "calculateAverageCandidateAge"],
      ["candidates", "countCandidatesByAgeGroupInstance"],
    ],
    "What they are considered for": [
      ["vacancies", "countOpenVacancies"],
      ["vacancies", "candidateInVacanciesCount"],
      ["steps", "countCandidatesOnEachSteps"],
    ],
  }),
  newcomers: schemaOf("New candidates by platform", "Candidate range diagram", {
    "": [["platforms", "countCandidatesByPlatformsDiagram", { diagramType: ["pie", "bar"] }]],
  }),
  platforms: schemaOf("Candidates by platform", "Candidate instance diagram", {
    "": [["platforms", "countCandidatesByPlatformsInstanceDiagram", { diagramType: ["pie", "bar"] }]],
  }),
};
