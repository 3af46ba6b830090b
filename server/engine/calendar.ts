import { DateTime } from "luxon";
import { fromLocalTime, parseLocalTime } from "#common/wallTime.ts";
import type { Store } from "./data/store.ts";
import { setting, settingOf } from "./settings.ts";

// the first zone that is looked at brings the rules of all: nobody's request should wait for them
Intl.DateTimeFormat("en", { timeZone: "UTC" });

const ownZone = Intl.DateTimeFormat().resolvedOptions().timeZone;

/** Where the company's days begin and end; without a choice of its own, where the service runs. */
export const zoneOf = (store: Store): string =>
  store.remember("zone", () => {
    const isKept = store.kinds.get(setting.kind) !== undefined;
    return (isKept && settingOf(store, "main.timezone")) || ownZone;
  });

/** The calendar day in a zone at a moment. */
export const dayIn = (zone: string, moment: Date): string => DateTime.fromJSDate(moment, { zone }).toISODate()!;

/** The company's calendar day at a moment. */
export const dayOf = (store: Store, moment: Date): string => dayIn(zoneOf(store), moment);

/** The moment at which a calendar day of the company begins. */
export function startOf(store: Store, day: string, later = 0): string | undefined {
  const date = DateTime.fromISO(day, { zone: "utc" }).plus({ days: later }).toISODate();
  // where clocks are put back at midnight, the day begins with the first one
  return date ? new Date(fromLocalTime(parseLocalTime(`${date} 00:00`), zoneOf(store))).toISOString() : undefined;
}
