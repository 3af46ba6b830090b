/*
 * Answers with the caller's events of the current day. The day is fixed in the user's own zone,
 * converted to a UTC range, and that same range selects the records and then the occurrences
 * inside them.
 */
import { event } from "#common/records/event.ts";
import { convertLocalTime, toLocalTime, formatLocalTime } from "#common/localTime.ts";
import type { Call } from "../../engine/call.ts";
import { list } from "../../engine/data/list.ts";
import { listResponse } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { ownZone } from "../users/public.ts";
import { ofMember, seriesOverlapping, singlesOf, occurrencesIn, overlapping } from "./lists.ts";

/** Returns the user's events of today, in their time zone. */
export function todayResponse(call: Call, kind: Resource<typeof event>) {
  const { store, person, now } = call;
  const zone = ownZone(call);
  const day = formatLocalTime(toLocalTime(now.getTime(), zone)).slice(0, 10);
  // For a user in Berlin in summer, the day runs from 22:00 UTC of the day before to 21:59 UTC.
  const [start, end] = ["00:00", "23:59"].map((time) => convertLocalTime(`${day} ${time}`, zone, "utc")) as [string, string];
  const range = { start, end };
  // Single events and series need different conditions, hence two queries, both limited to the
  // caller's events.
  const found = [[singlesOf(person.id), overlapping(range)], [seriesOverlapping(range)]].flatMap(
    (conditions) => list(call, kind, { conditions: [ofMember(person.id), ...conditions], orderBy: "start" }).records,
  );
  // a series is sorted by its time today, not by its first start
  const records = occurrencesIn(store, found, range, person.id)
    .sort((one, other) => one.start.localeCompare(other.start))
    .map(({ series }) => series);
  return listResponse(call, kind, { records, total: records.length });
}
