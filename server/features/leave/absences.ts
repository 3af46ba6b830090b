import { opensRequests } from "#common/permissions/leave.ts";
import type { Call } from "../../engine/call.ts";
import type { Sql } from "../../engine/data/database.ts";
import { officeOf } from "../users/public.ts";

const asked = /^start:(\d\d)-(\d\d)-(\d{4});end:(\d\d)-(\d\d)-(\d{4});?(?:with:(true|false))?/;

/**
 * Selects absences that overlap a period; binds its last day, then its first. Nearly every request began before today and few end after it,
 * so the sign "+" keeps the database to the index by end date.
 */
export const awayDuring = "status = 'approved' AND +startDate <= ? AND endDate >= ?";

/**
 * Filters employees by whether they are absent in a period: "start:01-05-2027;end:31-05-2027;with:true". Employees whose absences the user
 * may not see are left out, or they would seem to be always present.
 */
export function byAbsence(call: Call): Sql | undefined {
  const [, d, m, y, toD, toM, toY, isAway] = asked.exec(call.query.text("leaveRequest") ?? "") ?? [];
  if (!d) return undefined;
  const seen = seenAbsences(call);
  if (!isAway) return seen;
  const types = call.query.text("policyTypeIds") ? call.query.list("policyTypeIds") : undefined;
  const away = `SELECT userId FROM leaveRequest WHERE ${awayDuring}${
    types ? " AND policyId IN (SELECT id FROM leavePolicy WHERE typeId IN (SELECT value FROM json_each(?)))" : ""
  }`;
  return {
    sql: `(${seen.sql}) AND user.id ${isAway === "true" ? "IN" : "NOT IN"} (${away})`,
    values: [...seen.values, `${toY}-${toM}-${toD}`, `${y}-${m}-${d}`, ...(types ? [JSON.stringify(types)] : [])],
  };
}

function seenAbsences({ person, store }: Call): Sql {
  const seesPeople = person.can("users.module.read");
  if (person.canAny(opensRequests) || (seesPeople && person.can("users.location.other.read"))) return { sql: "true", values: [] };
  if (!seesPeople) return { sql: "user.id = ?", values: [person.id] };
  return { sql: "user.id = ? OR user.locationId IS NULL OR user.locationId = ?", values: [person.id, officeOf(store, person.id) ?? null] };
}
