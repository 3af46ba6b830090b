import type { Id } from "#common/api.ts";
import { event } from "#common/records/event.ts";
import { countBefore, generatedTimes, lastTimes, durationOf, timesFromStart, type EventPlan, type Times } from "#common/recurrence.ts";
import { occurrenceAt } from "#common/recurrenceMoves.ts";
import { toRuleTimestamp, readRule, withEnd } from "#common/recurrenceRule.ts";
import { parseLocalTime, formatLocalTime } from "#common/localTime.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";

/** Times of an occurrence by the recurrence rule, and its own record if it was changed separately. */
export type FoundOccurrence = { times: Times; child?: Stored<typeof event> | undefined };

export const childrenOf = (store: Store, seriesId: Id): Stored<typeof event>[] => store.find(event, "seriesId = ?", seriesId);

const replacedTimesOf = ({ childrenStartDate, childrenEndDate }: Stored<typeof event>): Times => ({
  start: childrenStartDate!,
  end: childrenEndDate!,
});

/** Maximum number of earlier occurrences that are counted. */
const maxCounted = 9999;

/**
 * Returns the occurrence that starts at a time in UTC, by default the first one. `target` is the series, or the record of a changed
 * occurrence, which is returned then.
 */
export function findOccurrence(
  store: Store,
  series: Stored<typeof event>,
  target: Stored<typeof event>,
  start?: string | null,
): FoundOccurrence {
  const unknownOccurrence = () => invalidFields({ childrenStartDate: "unknown" });
  if (target.seriesId) {
    if (start && start !== target.start) throw unknownOccurrence();
    return { times: replacedTimesOf(target), child: target };
  }
  const children = childrenOf(store, series.id);
  const requestedStart = start || series.start;
  if (countBefore(series, requestedStart) > maxCounted) throw unknownOccurrence();
  const replacement = children.find((child) => child.childrenStartDate === requestedStart);
  const isUnchanged = !replacement && !series.exclude.includes(requestedStart) && !Number.isNaN(parseLocalTime(requestedStart));
  const times = isUnchanged ? occurrenceAt(series, requestedStart) : undefined;
  if (times) return { times };
  // A changed occurrence is found by its own start. Without a start, the first occurrence is requested.
  const child = children.find((one) => one.start === requestedStart) ?? (start ? undefined : replacement);
  if (!child) throw unknownOccurrence();
  return { times: replacedTimesOf(child), child };
}

/** Returns the end of the last occurrence; null for an endless series. */
export function lastEndOf(planned: EventPlan): string | null {
  const rule = readRule(planned.recurrence?.[0] ?? "");
  if (!rule) return planned.end;
  if (rule.count) return lastTimes(planned).end;
  return rule.until ? formatLocalTime(rule.until.getTime() + durationOf(planned)) : null;
}

/** Checks whether a series has more occurrences than the deleted ones. */
export function hasRemainingOccurrence(series: EventPlan, exclude: string[]): boolean {
  const deleted = new Set(exclude);
  return timesFromStart(series, deleted.size + 1).some(({ start }) => !deleted.has(start));
}

/** Returns the occurrences before another one. */
export const timesBefore = (series: Stored<typeof event>, { start }: Times): Times[] =>
  generatedTimes(series, { start: series.start, end: start }).filter((times) => times.start < start);

/** Ends a series after the last of the remaining occurrences. `continuedId` is the series that continues it, if there is one. */
export function endWith(store: Store, series: Stored<typeof event>, remaining: Times[], continuedId: Id | null = null): void {
  const last = remaining.at(-1)!;
  const recurrence = [withEnd(series.recurrence![0]!, `UNTIL=${toRuleTimestamp(parseLocalTime(last.start))}`)];
  const exclude = series.exclude.filter((start) => start <= last.start);
  store.update(event, series.id, { recurrence, exclude, lastEnd: last.end, continuedId });
}
