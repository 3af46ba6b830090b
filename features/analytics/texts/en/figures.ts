/*
 * Extends the labels of the properties with those of results that a report shows. The spread comes
 * first, so an entry below it replaces a property label of the same name. Endings carry meaning
 * for i18next: `_one` and `_other` are chosen by the count that is passed, so 1 gives the first
 * and 0 or 5 the second. Endings such as `_<1`, `_14` or `_1-2` stand for a range of days or years
 * instead, and they have to match the values exactly, including the signs.
 */
import { properties } from "./properties.ts";

/**
 * Shared by the entries that count years. English needs just these two forms, while a language
 * with more plural forms needs more endings. Where a key also exists without an ending, as with
 * countCandidatesByAgeGroupYears, it serves lookups without a count.
 */
const year = { one: "year", other: "years" };

/** Names of results, with their labels and units. */
export const figures = {
  ...properties,
  countCandidatesOnStepForVacancyDiagram: "Distribution of candidates by hiring steps for the vacancy",
  countCandidatesWithSpecificSkillInstance: "Number of active candidates with a particular skill",
  candidateInVacancyCount: "Number of active candidates for the vacancy",
  candidateRejectCountInStep: "Number of candidates who did not pass the hiring step",
  candidateSuccessCountInStep: "Number of candidates who passed the hiring step",
  countCandidatesForVacancy: "Number of new candidates for the vacancy",

  // depends on the number of selected records
  countUsersWithSpecificSkills_one: "Number of employees with the skill",
  countUsersWithSpecificSkills_other: "Number of employees with skills combination",
  countCandidatesByTags_one: "Number of candidates with tag",
  countCandidatesByTags_other: "Number of candidates with tags combination",
  countUsersWithTag_one: "Number of employees with tag",
  countUsersWithTag_other: "Number of employees with tags combination",

  "countActiveUsersForPeriodDays_<1": "Were active within the last 24 hours",
  countActiveUsersForPeriodDays_3: "Were active within the last 3 days",
  countActiveUsersForPeriodDays_14: "Were active within the last 14 days",
  countActiveUsersForPeriodDays_30: "Were active within the last 30 days",
  "countActiveUsersForPeriodDays_>30": "Were active more than 30 days ago",
  "countUsersByExperienceCategoryYears_<1": "Less than 1 year",
  "countUsersByExperienceCategoryYears_1-2": "From 1 to 2 years",
  "countUsersByExperienceCategoryYears_2-3": "From 2 to 3 years",
  // the keys end with "3-4.5" and ">4.5"; a dot separates nested keys
  "countUsersByExperienceCategoryYears_3-4": { "5": "From 3 to 4.5 years" },
  "countUsersByExperienceCategoryYears_>4": { "5": "More than 4.5 years" },

  averageTimeToHireDays_one: "day",
  averageTimeToHireDays_other: "days",
  calculateAgeRangeYears_one: year.one,
  calculateAgeRangeYears_other: year.other,
  calculateAverageCandidateAgeYears_one: year.one,
  calculateAverageCandidateAgeYears_other: year.other,
  calculateAverageCandidateAgeMonths_one: "month",
  calculateAverageCandidateAgeMonths_other: "months",
  countCandidatesByAgeGroupYears: year.other,
  countCandidatesByAgeGroupYears_one: year.one,
  countCandidatesByAgeGroupYears_other: year.other,
  countCandidatesByAgeGroupAgeCount: { candidates_one: "candidate", candidates_other: "candidates" },
  countCandidatesByAgeGroupCount: "candidate",
  countCandidatesByAgeGroupCount_one: "candidate",
  countCandidatesByAgeGroupCount_other: "candidates",
  countCandidatesByAgeGroupAgeRange: year.other,
};
