import { requestReadKeys } from "#common/permissions/leave.ts";
import type { Call } from "../../engine/call.ts";
import type { Sql } from "../../engine/data/database.ts";
import { officeOf } from "../users/public.ts";

/** Matches "start:01-05-2027;end:31-05-2027;with:true". */
const queryPattern = /^start:(\d\d-\d\d-\d{4});end:(\d\d-\d\d-\d{4});?(?:with:(true|false))?/;
const toDay = (date: string) => date.split("-").toReversed().join("-");

/**
 * Selects absences that overlap a period; binds its last day, then its first. Nearly every request began before today and few end after it,
 * so the sign "+" keeps the database to the index by end date.
 */
export const isAbsentDuring = "status = 'approved' AND +startDate <= ? AND endDate >= ?";

/**
 * Filters employees by whether they are absent in the requested period. Employees whose absences the user cannot see are left out, because
 * they would seem to be always present.
 */
export function byAbsence(call: Call): Sql | undefined {
  // "true" selects absent employees, "false" present ones.
  const [, first, last, absence] = queryPattern.exec(call.query.text("leaveRequest") ?? "") ?? [];
  if (!first || !last) return undefined;
  const visible = withVisibleAbsences(call);
  if (!absence) return visible;
  const types = call.query.text("policyTypeIds") ? call.query.list("policyTypeIds") : undefined;
  const absentIds = `SELECT userId FROM leaveRequest WHERE ${isAbsentDuring}${
    types ? " AND policyId IN (SELECT id FROM leavePolicy WHERE typeId IN (SELECT value FROM json_each(?)))" : ""
  }`;
  return {
    sql: `(${visible.sql}) AND user.id ${absence === "true" ? "IN" : "NOT IN"} (${absentIds})`,
    values: [...visible.values, toDay(last), toDay(first), ...(types ? [JSON.stringify(types)] : [])],
  };
}

function withVisibleAbsences({ person, store }: Call): Sql {
  const canSeePeople = person.can("users.module.read");
  if (person.canAny(requestReadKeys) || (canSeePeople && person.can("users.location.other.read"))) return { sql: "true", values: [] };
  if (!canSeePeople) return { sql: "user.id = ?", values: [person.id] };
  return { sql: "user.id = ? OR user.locationId IS NULL OR user.locationId = ?", values: [person.id, officeOf(store, person.id) ?? null] };
}
