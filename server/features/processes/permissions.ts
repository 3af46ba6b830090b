import type { Id } from "#common/api.ts";
import { processAssignTreadResponsible, type ProcessAssign, type ProcessAssignTread } from "#common/records/processAssign.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";

/** The processes in which some of these people answer for a step. */
export const withResponsible = (people: Id[], process = "processAssign"): Sql => ({
  sql: `${process}.id IN (SELECT assignId FROM processAssignTread WHERE id IN (
    SELECT assignTreadId FROM processAssignTreadResponsible WHERE userId IN (SELECT value FROM json_each(?))))`,
  values: [JSON.stringify(people)],
});

/**
 * Of which processes somebody may know; `process` is how a query calls them. A hidden one stays hidden from its employee,
 * whatever keys they hold.
 */
export function visibleProcesses({ person }: Context, process = "processAssign"): Sql {
  const own = { sql: `NOT (${process}.isHidden AND ${process}.userId = ?)`, values: [person.id] };
  if (person.can("processes.active.read")) return own;
  const answersFor = withResponsible([person.id], process);
  const grounds = [
    `${process}.userId = ?`,
    answersFor.sql,
    ...(person.can("users.information.processes.active.visible.other.read") ? [`NOT ${process}.isHidden`] : []),
    ...(person.can("users.information.processes.active.hidden.other.read") ? [`${process}.isHidden`] : []),
  ];
  return { sql: `${own.sql} AND (${grounds.join(" OR ")})`, values: [...own.values, person.id, ...answersFor.values] };
}

/** Who may complete a step, besides those who may complete any. */
export function canComplete({ person, store }: Context, { userId }: ProcessAssign, { id, selfApproved }: ProcessAssignTread): boolean {
  if (person.can("processes.tread.approve") || (selfApproved && userId === person.id)) return true;
  return store.find(processAssignTreadResponsible, "assignTreadId = ? AND userId = ?", id, person.id).length > 0;
}
