import type { Id } from "#common/api.ts";
import { event } from "#common/records/event.ts";
import { countBefore, generatedTimes, lastTimes, durationOf, timesFromStart, type EventPlan, type Times } from "#common/recurrence.ts";
import { timesFrom } from "#common/recurrenceMoves.ts";
import { toRuleTimestamp, readRule, withEnd } from "#common/recurrenceRule.ts";
import { parseLocalTime, formatLocalTime } from "#common/localTime.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";

/** Occurrence by the rule, with its changes. */
export type FoundOccurrence = { times: Times; child?: Stored<typeof event> | undefined };

export const childrenOf = (store: Store, seriesId: Id): Stored<typeof event>[] => store.find(event, "seriesId = ?", seriesId);

const generatedOf = ({ childrenStartDate, childrenEndDate }: Stored<typeof event>): Times => ({
  start: childrenStartDate!,
  end: childrenEndDate!,
});

/** Maximum number of earlier occurrences that are counted. */
const maxCounted = 9999;

/** Returns the occurrence with the given times in UTC. Defaults to the first one. */
export function findOccurrence(
  store: Store,
  series: Stored<typeof event>,
  target: Stored<typeof event>,
  start?: string | null,
): FoundOccurrence {
  const unknown = () => invalidFields({ childrenStartDate: "unknown" });
  if (target.seriesId) {
    if (start && start !== target.start) throw unknown();
    return { times: generatedOf(target), child: target };
  }
  const children = childrenOf(store, series.id);
  const requestedStart = start || series.start;
  if (countBefore(series, requestedStart) > maxCounted) throw unknown();
  const original = children.find((child) => child.childrenStartDate === requestedStart);
  const times =
    original || series.exclude.includes(requestedStart) || Number.isNaN(parseLocalTime(requestedStart))
      ? undefined
      : timesFrom(series, requestedStart);
  if (times) return { times };
  const child = children.find((one) => one.start === requestedStart) ?? (start ? undefined : original);
  if (!child) throw unknown();
  return { times: generatedOf(child), child };
}

/** Returns the end of the last occurrence; null for an endless series. */
export function lastEndOf(planned: EventPlan): string | null {
  const rule = readRule(planned.recurrence?.[0] ?? "");
  if (!rule) return planned.end;
  if (rule.count) return lastTimes(planned).end;
  return rule.until ? formatLocalTime(rule.until.getTime() + durationOf(planned)) : null;
}

/** Checks whether occurrences remain after deletions. */
export function isAnyLeft(series: EventPlan, exclude: string[]): boolean {
  const deleted = new Set(exclude);
  return timesFromStart(series, deleted.size + 1).some(({ start }) => !deleted.has(start));
}

/** Returns the occurrences before another one. */
export const timesBefore = (series: Stored<typeof event>, { start }: Times): Times[] =>
  generatedTimes(series, { start: series.start, end: start }).filter((times) => times.start < start);

/** Ends a series after these occurrences. Another event may continue it. */
export function endWith(store: Store, series: Stored<typeof event>, before: Times[], continuedId: Id | null = null): void {
  const last = before.at(-1)!;
  const recurrence = [withEnd(series.recurrence![0]!, `UNTIL=${toRuleTimestamp(parseLocalTime(last.start))}`)];
  const exclude = series.exclude.filter((start) => start <= last.start);
  store.update(event, series.id, { recurrence, exclude, lastEnd: last.end, continuedId });
}
