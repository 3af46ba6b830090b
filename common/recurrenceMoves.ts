// How the times of a series are found again after somebody has planned it anew.
import { generatedTimes, timesFromStart, type Planned, type Times } from "./recurrence.ts";
import { withEnd } from "./recurrenceRule.ts";

/** The times that a rule gives with just this start. */
export const timesFrom = (series: Planned, start: string): Times | undefined =>
  generatedTimes(series, { start, end: start }).find((times) => times.start === start);

/** What stays of a rule when a series moves to other days: how often it comes round, and on how many of them. */
const rhythmOf = ({ recurrence }: Planned) =>
  withEnd((recurrence?.[0] ?? "").replace(/^DTSTART.*\n/, ""), "")
    .replace(/(?<=BYDAY=)[^;]+/, (days) => String(days.split(",").length))
    .replace(/(?<=BYSETPOS|BYMONTHDAY|BYMONTH)=[^;]+/g, "");

/**
 * Where the times of a series are after it was planned anew. In the same rhythm the third stays the third; in another one only
 * those are found that it has too.
 */
export function followTimes(from: Planned, to: Planned, starts: string[]): Map<string, Times> {
  if (!to.recurrence || starts.length === 0) return new Map();
  if (rhythmOf(from) !== rhythmOf(to))
    return new Map(
      starts.flatMap((start) => {
        const same = timesFrom(to, start);
        return same ? [[start, same]] : [];
      }),
    );
  const before = generatedTimes(from, { start: from.start, end: starts.toSorted().at(-1)! });
  const after = timesFromStart(to, before.length);
  const found = before.flatMap(({ start }, place) => (after[place] ? [[start, after[place]] as const] : []));
  return new Map(found.filter(([start]) => starts.includes(start)));
}
