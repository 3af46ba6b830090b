/*
 * Spreads events evenly over four years and makes every `seriesInterval`-th one a series, the
 * others single. Each event is stored with its three people by `insertEvent`. For a series, the
 * first three occurrences are calculated: the third is excluded, and the second is replaced by a
 * separate event that refers to the series.
 */
import type { Id } from "#common/api.ts";
import { event, eventType, usersEvent, type Event } from "#common/records/event.ts";
import { timesFromStart, type Times } from "#common/recurrence.ts";
import { parseLocalTime, formatLocalTime } from "#common/localTime.ts";
import { day, hour } from "#server/engine/clock.ts";
import { lastEndOf } from "#server/features/events/series.ts";
import type { Store } from "#server/engine/data/store.ts";

const year = 365 * day;

const rules = ["FREQ=WEEKLY;BYDAY=MO,TH", "FREQ=DAILY", "FREQ=MONTHLY;BYDAY=FR;BYSETPOS=-1", "FREQ=WEEKLY;INTERVAL=2;BYDAY=WE;COUNT=40"];

/** Creates single and recurring events with three people each, over several years. Each series has a moved and a deleted occurrence. */
export function insertEvents(store: Store, singleCount: number, seriesCount: number): void {
  // The comparison sorts the owner first, so this user is within the limit and takes part in
  // events.
  const people = store.all<{ id: Id }>("SELECT id FROM user ORDER BY email = 'owner@vorkan.test' DESC LIMIT 500").map(({ id }) => id);
  const typeId = store.insert(eventType, { name: "Bench" });
  const total = singleCount + seriesCount;
  // With 900 single events and 100 series, the interval is 10, so the indexes 0, 10, 20 and so on
  // are series and take the rules in turn.
  const seriesInterval = Math.floor(total / seriesCount);
  const first = Date.now() - 3 * year;
  for (let index = 0; index < total; index += 1) {
    // From three years ago until next year, in steps of an hour.
    const startsAt = first + Math.floor(((index / total) * 4 * year) / hour) * hour;
    const isSeries = index % seriesInterval === 0;
    const recurrence = isSeries ? [`RRULE:${rules[(index / seriesInterval) % rules.length]!}`] : null;
    const planned = { start: formatLocalTime(startsAt), end: formatLocalTime(startsAt + hour), timezone: "Europe/Kyiv", recurrence };
    // The overrides come last, so a moved occurrence can replace the planned times, the recurrence
    // and `lastEnd`.
    const insertEvent = (overrides: Partial<Event>) => {
      const eventId = store.insert(event, { ...planned, title: `Meeting ${index}`, typeId, lastEnd: lastEndOf(planned), ...overrides });
      for (const [memberIndex, role] of (["creator", "member", "member"] as const).entries())
        store.insert(usersEvent, { eventId, userId: people[(index * 7 + memberIndex * 131) % people.length]!, role });
      return eventId;
    };
    if (!isSeries) {
      insertEvent({});
      continue;
    }
    // Needs a rule with at least three occurrences, which all of `rules` have.
    const [, moved, deleted] = timesFromStart(planned, 3) as [Times, Times, Times];
    const seriesId = insertEvent({ exclude: [deleted.start] });
    const [start, end] = [moved.start, moved.end].map((time) => formatLocalTime(parseLocalTime(time) + day));
    // The new times are a day later, while `childrenStartDate` and `childrenEndDate` keep the
    // original ones of the occurrence it replaces.
    insertEvent({ start, end, lastEnd: end, recurrence: null, seriesId, childrenStartDate: moved.start, childrenEndDate: moved.end });
  }
}
