import type { Id } from "#common/api.ts";
import { processAssignTreadResponsible, type ProcessAssign, type ProcessAssignTread } from "#common/records/processAssign.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Filter } from "../../engine/filters.ts";

/** Selects the processes in which one of these people is responsible for a step. */
export const withResponsible = (people: Id[], process = "processAssign"): Sql => ({
  sql: `${process}.id IN (SELECT assignId FROM processAssignTread WHERE id IN (
    SELECT assignTreadId FROM processAssignTreadResponsible WHERE userId IN (SELECT value FROM json_each(?))))`,
  values: [JSON.stringify(people)],
});

/**
 * Selects the processes that the user may see; `process` is the table's name in the query. A hidden process is never visible to its
 * employee, whatever permissions they have.
 */
export function visibleProcesses({ person }: Context, process = "processAssign"): Sql {
  const notHiddenFromUser = { sql: `NOT (${process}.isHidden AND ${process}.userId = ?)`, values: [person.id] };
  if (person.can("processes.active.read")) return notHiddenFromUser;
  const responsible = withResponsible([person.id], process);
  const conditions = [
    `${process}.userId = ?`,
    responsible.sql,
    ...(person.can("users.information.processes.active.visible.other.read") ? [`NOT ${process}.isHidden`] : []),
    ...(person.can("users.information.processes.active.hidden.other.read") ? [`${process}.isHidden`] : []),
  ];
  return {
    sql: `${notHiddenFromUser.sql} AND (${conditions.join(" OR ")})`,
    values: [...notHiddenFromUser.values, person.id, ...responsible.values],
  };
}

/**
 * Finds the employees who never had a process from the requested template, or the templates that the requested employee never had. Users who
 * can assign them would learn the same by trying, except about processes that are hidden from themselves.
 */
export function neverAssigned(listed: "user" | "process"): Filter {
  const requested = listed === "user" ? "process" : "user";
  const assigned = `SELECT ${listed}Id FROM processAssign
    WHERE ${requested}Id = ? AND ${listed}Id IS NOT NULL AND NOT (isHidden AND userId = ?)`;
  return {
    of: [],
    where: ([id], { person }) =>
      person.can("processes.users.other.assign") ? { sql: `${listed}.id NOT IN (${assigned})`, values: [id!, person.id] } : undefined,
  };
}

/** Checks whether the user may complete a step. */
export function canComplete({ person, store }: Context, { userId }: ProcessAssign, { id, selfApproved }: ProcessAssignTread): boolean {
  if (person.can("processes.tread.approve") || (selfApproved && userId === person.id)) return true;
  return store.find(processAssignTreadResponsible, "assignTreadId = ? AND userId = ?", id, person.id).length > 0;
}
