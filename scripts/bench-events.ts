import type { Id } from "#common/api.ts";
import { event, eventType, usersEvent, type Event } from "#common/records/event.ts";
import { timesFromStart, type Times } from "#common/recurrence.ts";
import { parseLocalTime, formatLocalTime } from "#common/wallTime.ts";
import { lastEndOf } from "#server/features/events/series.ts";
import type { Store } from "#server/engine/data/store.ts";

const rules = ["FREQ=WEEKLY;BYDAY=MO,TH", "FREQ=DAILY", "FREQ=MONTHLY;BYDAY=FR;BYSETPOS=-1", "FREQ=WEEKLY;INTERVAL=2;BYDAY=WE;COUNT=40"];

/** Creates single and recurring events with three people each, over several years. Each series has a moved and a deleted occurrence. */
export function planEvents(store: Store, singles: number, series: number): void {
  const people = store.all<{ id: Id }>("SELECT id FROM user ORDER BY email = 'owner@vorkan.test' DESC LIMIT 500").map(({ id }) => id);
  const typeId = store.insert(eventType, { name: "Bench" });
  const first = Date.now() - 3 * 365 * 86_400_000;
  const total = singles + series;
  for (let place = 0; place < total; place += 1) {
    const begins = first + Math.floor((place / total) * 4 * 365 * 24) * 3_600_000;
    const isSeries = place % Math.floor(total / series) === 0;
    const recurrence = isSeries ? [`RRULE:${rules[(place / 21) % rules.length]!}`] : null;
    const planned = { start: formatLocalTime(begins), end: formatLocalTime(begins + 3_600_000), timezone: "Europe/Kyiv", recurrence };
    const plan = (more: Partial<Event>) => {
      const eventId = store.insert(event, { ...planned, title: `Meeting ${place}`, typeId, lastEnd: lastEndOf(planned), ...more });
      for (const [turn, role] of (["creator", "member", "member"] as const).entries())
        store.insert(usersEvent, { eventId, userId: people[(place * 7 + turn * 131) % people.length]!, role });
      return eventId;
    };
    if (!isSeries) {
      plan({});
      continue;
    }
    const [, moved, deleted] = timesFromStart(planned, 3) as [Times, Times, Times];
    const seriesId = plan({ exclude: [deleted.start] });
    const [start, end] = [moved.start, moved.end].map((time) => formatLocalTime(parseLocalTime(time) + 86_400_000));
    plan({ start, end, lastEnd: end, recurrence: null, seriesId, childrenStartDate: moved.start, childrenEndDate: moved.end });
  }
}
