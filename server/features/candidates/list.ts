/*
 * Turns the query parameters of the candidate list into SQL conditions and sort orders.
 * `filterByHirings` merges the parameters in `hiringFilters` into one condition on the hirings of
 * a candidate, while `candidateFilters` and `candidateSorts` are tables with an entry for each
 * name. Ids and statuses from the request are bound as values, so the order of conditions and
 * values must stay the same.
 */
import { candidateHiring } from "#common/records/candidateHiring.ts";
import type { Call } from "../../engine/call.ts";
import { allows } from "../../engine/data/kind.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Condition } from "../../engine/data/list.ts";
import type { Sort } from "../../engine/data/order.ts";
import { between, linkedTo, oneOf, until, type Filter } from "../../engine/filters.ts";
import type { Resource } from "../../engine/resource.ts";
import { speaksLanguage } from "../people/public.ts";
import { hasVacancySql } from "./hirings/counted.ts";
import { candidateProperties, hiringProperties } from "./permissions.ts";

/**
 * Binds a whole list as one JSON array, so the SQL needs a single placeholder for any number of
 * ids. An empty array gives no rows, and `IN` then matches nothing.
 */
const idList = "(SELECT value FROM json_each(?))";

type HiringFilter = {
  /** Property whose permission the filter requires. */
  of?: string;
  /**
   * Needs exactly one placeholder, as does `perRow`, because each filter adds one value that both
   * forms share.
   */
  sql: string;
  /** Faster form of `sql` for checking a single hiring. */
  perRow?: string;
  /** Value in the request for hirings that match `isEmpty`. */
  emptyValue?: string;
  /**
   * Must have no placeholder. It is not added to `perRow`, so a filter should not define both.
   */
  isEmpty?: string;
};

const hiringFilters: Record<string, HiringFilter> = {
  vacancyIds: { sql: `hiring.vacancyId IN ${idList}` },
  platformIds: { of: "platformId", sql: `hiring.platformId IN ${idList}` },
  stepIds: { sql: `hiring.currentStepId IN ${idList}` },
  reachedStepIds: {
    sql: `hiring.id IN (SELECT candidateVacancyId FROM candidatesStep
      WHERE stepId IN ${idList} AND (status <> 'unset' OR activatedAt IS NOT NULL))`,
    perRow: `EXISTS (SELECT 1 FROM candidatesStep
      WHERE candidateVacancyId = hiring.id AND stepId IN ${idList} AND (status <> 'unset' OR activatedAt IS NOT NULL))`,
  },
  locationIds: { sql: `hiring.locationId IN ${idList}`, emptyValue: "NULL", isEmpty: "hiring.locationId IS NULL" },
  employmentIds: {
    sql: `hiring.id IN (SELECT owner FROM ${linkRows(candidateHiring, "employments")} WHERE linked IN ${idList})`,
    emptyValue: "not-selected",
    isEmpty: `hiring.id NOT IN (SELECT owner FROM ${linkRows(candidateHiring, "employments")})`,
  },
};

const isOfArchivedSql = "(SELECT candidate.status FROM candidate WHERE candidate.id = hiring.candidateId) = 'archived'";

/**
 * Returns the condition for candidates with a hiring that matches all requested filters. By default, only active hirings match, and those of
 * archived candidates, which were archived with them.
 */
export function filterByHirings({ query, person, store }: Call): Condition | undefined {
  if (!allows(candidateProperties.linkedVacancies!.read, person, {}, store)) return undefined;
  const status = query.text("hiringStatus");
  const conditions: { sql: string; perRow?: string | undefined; value: string }[] = [];
  for (const [name, { of, emptyValue, sql, perRow, isEmpty }] of Object.entries(hiringFilters)) {
    const requested = query.text(name) ? query.list(name) : [];
    // A filter on a property that the user cannot read is ignored.
    if (requested.length === 0 || (of && !allows(hiringProperties[of]!.read, person, {}, store))) continue;
    const ids = requested.filter((value) => value !== emptyValue);
    // For `locationIds` with "NULL" and "a", `ids` is ["a"], and 1 < 2 adds the `isEmpty`
    // alternative. With "NULL" alone, the list is empty and only `isEmpty` can match.
    conditions.push({ sql: ids.length < requested.length ? `(${sql} OR ${isEmpty})` : sql, perRow, value: JSON.stringify(ids) });
  }
  // Without a status, the list contains no archived candidates.
  const matchesArchived = !status && !!query.text("status");
  const statusSql = matchesArchived ? `(hiring.status = ? OR ${isOfArchivedSql})` : "hiring.status = ?";
  // Without a hiring status or another filter nothing is added, so that candidates without hirings
  // stay in the list. "all" drops only the status condition.
  if (status !== "all" && (status || conditions.length > 0)) conditions.push({ sql: statusSql, value: status || "active" });
  if (conditions.length === 0) return undefined;
  // All conditions apply to the same row: a vacancy and a step must match in one hiring, not in
  // two hirings of the candidate.
  const candidatesWith = (hiringConditions: string[]) =>
    `(SELECT hiring.candidateId FROM candidatesVacancy AS hiring WHERE ${[...hiringConditions, hasVacancySql()].join(" AND ")})`;
  const listConditions = conditions.map(({ sql }) => sql);
  const rowConditions = conditions.map(({ sql, perRow = sql }) => perRow);
  const values = conditions.map(({ value }) => value);
  // Both forms select the same candidates: `sql` collects the ids once, `perRow` looks up the
  // hirings of one candidate.
  return {
    sql: `candidate.id IN ${candidatesWith(listConditions)}`,
    values,
    perRow: { sql: `EXISTS ${candidatesWith(["hiring.candidateId = candidate.id", ...rowConditions])}`, values },
  };
}

const hasEmail: Filter = { of: ["email"], where: ([value]) => ({ sql: `email IS ${value === "true" ? "NOT " : ""}NULL`, values: [] }) };
const isEmployee: Filter = {
  of: [],
  // Without `IS NOT NULL`, a single user with no former candidate would make `NOT IN` match
  // nothing.
  where: ([value]) => ({
    sql: `candidate.id ${value === "true" ? "" : "NOT "}IN (SELECT candidateId FROM user WHERE candidateId IS NOT NULL)`,
    values: [],
  }),
};

export const candidateFilters: Record<string, Filter> = {
  status: { ...oneOf("status"), defaultValues: ["active"] },
  ids: oneOf("id"),
  country: oneOf("country"),
  createdAtFrom: between("createdAt"),
  createdAtTo: until("createdAt"),
  recruiterIds: linkedTo("usersCandidates.user"),
  tagIds: linkedTo("tags"),
  skillIds: linkedTo("skills.skill"),
  languageIds: speaksLanguage,
  contactType: linkedTo("contacts.type"),
  email: hasEmail,
  associatedUser: isEmployee,
};

/** Sorts by the department of the latest vacancy. */
const department: Sort = {
  of: "linkedVacancies",
  // The left join keeps a latest vacancy that has no department, which gives null instead of the
  // department of an older vacancy.
  value: () => ({
    sql: `SELECT department.name_key FROM candidatesVacancy AS hiring
      JOIN vacancy ON vacancy.id = hiring.vacancyId LEFT JOIN department ON department.id = vacancy.departmentId
      WHERE hiring.candidateId = candidate.id AND hiring.status = 'active' ORDER BY hiring._row DESC LIMIT 1`,
    values: [],
  }),
};

const byName = ["firstName", "middleName", "lastName"];

export const candidateSorts: NonNullable<Resource["sorts"]> = {
  lastFirstMiddle: ["lastName", "firstName", "middleName"],
  firstMiddleLast: byName,
  // Uses the full name, since many people share a first name.
  firstName: byName,
  department: [department],
};
