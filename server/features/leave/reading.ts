import { day, moment, number } from "#common/record.ts";
import { dayOf } from "../../engine/calendar.ts";
import { readOne } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalid } from "../../engine/refusal.ts";
import { maxRows, tooManyRows } from "../../engine/rows.ts";

/** Reads a date, which forms may also send as a time. Returns undefined if none was sent. */
export function readDay(store: Store, property: string, sent: unknown): string | null {
  if (typeof sent === "string" && sent.includes("T")) return dayOf(store, new Date(readOne(property, moment({ required: true }), sent)));
  return readOne(property, day(), sent);
}

export function readRows(property: string, sent: unknown): (Row | null)[] {
  if (!Array.isArray(sent)) throw invalid({ [property]: "list" });
  if (sent.length > maxRows) throw invalid({ [property]: tooManyRows });
  return sent as (Row | null)[];
}

/** Higher numbers of days are taken for a mistake. */
const most = 1000;

export const readDays = (property: string, sent: unknown): number | null => readOne(property, number({ min: 0, max: most }), sent);
export const readChange = (property: string, sent: unknown): number =>
  readOne(property, number({ required: true, min: -most, max: most }), sent);
