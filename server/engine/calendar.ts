import { DateTime } from "luxon";
import { fromLocalTime, parseLocalTime } from "#common/localTime.ts";
import type { Store } from "./data/store.ts";
import { setting, settingOf } from "./settings.ts";

// Loads the time zone data at startup, so that no request waits for it.
Intl.DateTimeFormat("en", { timeZone: "UTC" });

const serviceZone = Intl.DateTimeFormat().resolvedOptions().timeZone;

/** Returns the company's time zone. Defaults to that of the service. */
export const zoneOf = (store: Store): string =>
  store.remember("zone", () => {
    const hasSettings = store.kinds.get(setting.kind) !== undefined;
    return (hasSettings && settingOf(store, "main.timezone")) || serviceZone;
  });

/** Returns the calendar day in a zone at a moment. */
export const dayIn = (zone: string, moment: Date): string => DateTime.fromJSDate(moment, { zone }).toISODate()!;

/** Returns the company's calendar day at a moment. */
export const dayOf = (store: Store, moment: Date): string => dayIn(zoneOf(store), moment);

/** Returns the start of a calendar day in the company's time zone, shifted by `daysLater`. */
export function startOfDay(store: Store, day: string, daysLater = 0): string | undefined {
  const date = DateTime.fromISO(day, { zone: "utc" }).plus({ days: daysLater }).toISODate();
  // If midnight occurs twice, the first one counts.
  return date ? new Date(fromLocalTime(parseLocalTime(`${date} 00:00`), zoneOf(store))).toISOString() : undefined;
}
