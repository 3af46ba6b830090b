import { DateTime } from "luxon";
import type { Store } from "./data/store.ts";
import { setting, settingOf } from "./settings.ts";

// the first zone that is looked at brings the rules of all: nobody's request should wait for them
Intl.DateTimeFormat("en", { timeZone: "UTC" });

/** Where the company's days begin and end; without a choice of its own, where the service runs. */
export const zoneOf = (store: Store): string =>
  store.remember("zone", () => {
    const isKept = store.kinds.get(setting.kind) !== undefined;
    return (isKept && settingOf(store, "main.timezone")) || "local";
  });

/** The calendar day in a zone at a moment. */
export const dayIn = (zone: string, moment: Date): string => DateTime.fromJSDate(moment, { zone }).toISODate()!;

/** The company's calendar day at a moment. */
export const dayOf = (store: Store, moment: Date): string => dayIn(zoneOf(store), moment);

/** The moment at which a calendar day of the company begins. */
export const startOf = (store: Store, day: string, later = 0): string | undefined =>
  DateTime.fromISO(day, { zone: zoneOf(store) })
    .plus({ days: later })
    .toUTC()
    .toISO() ?? undefined;
