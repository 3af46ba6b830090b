import type { Id } from "#common/api.ts";
import { event } from "#common/records/event.ts";
import { countUpTo, generatedTimes, lastTimes, lengthOf, timesFromStart, type Planned, type Times } from "#common/recurrence.ts";
import { timesFrom } from "#common/recurrenceMoves.ts";
import { toRuleTimestamp, readRule, withEnd } from "#common/recurrenceRule.ts";
import { parseLocalTime, formatLocalTime } from "#common/wallTime.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import { invalid } from "../../engine/refusal.ts";

/** One time of a series, as the rule gives it, and what was changed of it before. */
export type OccurrencePlace = { times: Times; child?: Stored<typeof event> | undefined };

export const childrenOf = (store: Store, seriesId: Id): Stored<typeof event>[] => store.find(event, "seriesId = ?", seriesId);

const generatedOf = ({ childrenStartDate, childrenEndDate }: Stored<typeof event>): Times => ({
  start: childrenStartDate!,
  end: childrenEndDate!,
});

/** Changes count the times before the one that they are for. More would keep others waiting. */
const mostCounted = 9999;

/** Finds the occurrence that a page names by its times in UTC; without any the first one is meant. */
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

/** When what a rule gives is over; null where it never is. */
export function lastEndOf(planned: Planned): string | null {
  const rule = readRule(planned.recurrence?.[0] ?? "");
  if (!rule) return planned.end;
  if (rule.count) return lastTimes(planned).end;
  return rule.until ? formatLocalTime(rule.until.getTime() + lengthOf(planned)) : null;
}

/** A deletion may leave nothing of a series. */
export function isAnyLeft(series: Planned, exclude: string[]): boolean {
  const gone = new Set(exclude);
  return timesFromStart(series, gone.size + 1).some(({ start }) => !gone.has(start));
}

/** The times before an occurrence. */
export const timesBefore = (series: Stored<typeof event>, { start }: Times): Times[] =>
  generatedTimes(series, { start: series.start, end: start }).filter((times) => times.start < start);

/** Ends a series with the last of these times; another event may take its place from there on. */
export function endWith(store: Store, series: Stored<typeof event>, before: Times[], continuedId: Id | null = null): void {
  const last = before.at(-1)!;
  const recurrence = [withEnd(series.recurrence![0]!, `UNTIL=${toRuleTimestamp(parseLocalTime(last.start))}`)];
  const exclude = series.exclude.filter((start) => start <= last.start);
  store.update(event, series.id, { recurrence, exclude, lastEnd: last.end, continuedId });
}
