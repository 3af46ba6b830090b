import type { Id } from "#common/api.ts";
import { event, eventType, usersEvent } from "#common/records/event.ts";
import { lastEndOf } from "#server/features/events/series.ts";
import type { Store } from "#server/engine/data/store.ts";

const rules = ["FREQ=WEEKLY;BYDAY=MO,TH", "FREQ=DAILY", "FREQ=MONTHLY;BYDAY=FR;BYSETPOS=-1", "FREQ=WEEKLY;INTERVAL=2;BYDAY=WE;COUNT=40"];
const written = (moment: number) => new Date(moment).toISOString().slice(0, 16).replace("T", " ");

/** Plans single events and series of three people each over the last years and the next one; the owner is one of 500 who meet. */
export function planEvents(store: Store, singles: number, series: number): void {
  const people = store.all<{ id: Id }>("SELECT id FROM user ORDER BY email = 'owner@vorkan.test' DESC LIMIT 500").map(({ id }) => id);
  const typeId = store.insert(eventType, { name: "Bench" });
  const first = Date.now() - 3 * 365 * 86_400_000;
  const total = singles + series;
  for (let place = 0; place < total; place += 1) {
    const start = first + Math.floor((place / total) * 4 * 365 * 24) * 3_600_000;
    const isSeries = place % Math.floor(total / series) === 0;
    const recurrence = isSeries ? [`RRULE:${rules[(place / 21) % rules.length]!}`] : null;
    const planned = { start: written(start), end: written(start + 3_600_000), timezone: "Europe/Kyiv", recurrence };
    const eventId = store.insert(event, { ...planned, title: `Meeting ${place}`, typeId, lastEnd: lastEndOf(planned) });
    for (const [turn, role] of (["creator", "member", "member"] as const).entries())
      store.insert(usersEvent, { eventId, userId: people[(place * 7 + turn * 131) % people.length]!, role });
  }
}
