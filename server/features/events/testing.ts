// Common functions for tests of events.
import type { Id } from "#common/api.ts";
import { eventType } from "#common/records/event.ts";
import { occurrencesOf, type Series } from "#common/recurrence.ts";
import type { ApiResponse, SignedIn, Testing } from "../../testing.ts";

/** Returns the form values of a weekly event in Berlin, on Mondays at 00:30. */
export const weeklyForm = ({ store }: Testing, members: Id[], overrides: object = {}) => ({
  title: "Team",
  start: "2026-10-05 00:30",
  end: "2026-10-05 01:30",
  timezone: "Europe/Berlin",
  typeId: store.find(eventType, "true")[0]?.id ?? store.insert(eventType, { name: "Meeting" }),
  members,
  recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO;COUNT=5"],
  status: "recurrence",
  ...overrides,
});

/** Returns all calendar entries of October and November in Berlin as "day time title". */
export async function listCalendar(by: SignedIn): Promise<string[]> {
  // The parameter "today" contains the first and last day.
  const [series, singles] = await Promise.all(
    ["/events/recurrence", "/events"].map((path) => by.get(`${path}?today=2026-10-01,2026-11-30`)),
  );
  const read = ({ body }: ApiResponse) =>
    (body.result as Id[]).flatMap((id) => {
      const record = body.data.event[id];
      const children = (record.children as Id[]).map((child) => body.data.event[child]);
      return occurrencesOf({ ...record, children } as Series, { start: "2026-10-01 00:00", end: "2026-11-30 23:59" }, "Europe/Berlin");
    });
  return [...read(series!), ...read(singles!)].map(({ start, title }) => `${start.slice(5)} ${title}`).sort();
}
