import type { Id } from "#common/api.ts";
import { event } from "#common/records/event.ts";
import { countUpTo, generatedTimes, lastTimes, lengthOf, timesFromStart, type Planned, type Times } from "#common/recurrence.ts";
import { timesFrom } from "#common/recurrenceMoves.ts";
import { toRuleTimestamp, readRule, withEnd } from "#common/recurrenceRule.ts";
import { parseLocalTime, formatLocalTime } from "#common/wallTime.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import { invalid } from "../../engine/refusal.ts";

/** Occurrence by the rule, with its changes. */
export type OccurrencePlace = { times: Times; child?: Stored<typeof event> | undefined };

export const childrenOf = (store: Store, seriesId: Id): Stored<typeof event>[] => store.find(event, "seriesId = ?", seriesId);

const generatedOf = ({ childrenStartDate, childrenEndDate }: Stored<typeof event>): Times => ({
  start: childrenStartDate!,
  end: childrenEndDate!,
});

/** Maximum number of earlier occurrences that are counted. */
const mostCounted = 9999;

/** Returns the occurrence with the given times in UTC. Defaults to the first one. */
export function findOccurrence(
  store: Store,
  series: Stored<typeof event>,
  target: Stored<typeof event>,
  start?: string | null,
): OccurrencePlace {
  const unknown = () => invalid({ childrenStartDate: "unknown" });
  if (target.seriesId) {
    if (start && start !== target.start) throw unknown();
    return { times: generatedOf(target), child: target };
  }
  const children = childrenOf(store, series.id);
  const asked = start || series.start;
  if (countUpTo(series, asked) > mostCounted) throw unknown();
  const original = children.find((child) => child.childrenStartDate === asked);
  const times = original || series.exclude.includes(asked) || Number.isNaN(parseLocalTime(asked)) ? undefined : timesFrom(series, asked);
  if (times) return { times };
  const child = children.find((one) => one.start === asked) ?? (start ? undefined : original);
  if (!child) throw unknown();
  return { times: generatedOf(child), child };
}

/** Returns the end of the last occurrence; null for an endless series. */
export function lastEndOf(planned: Planned): string | null {
  const rule = readRule(planned.recurrence?.[0] ?? "");
  if (!rule) return planned.end;
  if (rule.count) return lastTimes(planned).end;
  return rule.until ? formatLocalTime(rule.until.getTime() + lengthOf(planned)) : null;
}

/** Checks whether occurrences remain after deletions. */
export function isAnyLeft(series: Planned, exclude: string[]): boolean {
  const gone = new Set(exclude);
  return timesFromStart(series, gone.size + 1).some(({ start }) => !gone.has(start));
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
