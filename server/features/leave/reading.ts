import { day, moment, number } from "#common/record.ts";
import { dayOf } from "../../engine/calendar.ts";
import { readField } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { maxRows, tooManyRows } from "../../engine/rows.ts";

/** Midnight in UTC stands for a day without a time. */
const dayTimestamp = /T00:00:00(\.0+)?Z$/;

/** Reads a date, which can also be sent as a timestamp. Returns null if none was sent. */
export function readDay(store: Store, property: string, sent: unknown): string | null {
  if (typeof sent !== "string" || !sent.includes("T")) return readField(property, day(), sent);
  const time = readField(property, moment({ required: true }), sent);
  return dayTimestamp.test(sent) ? sent.slice(0, 10) : dayOf(store, new Date(time));
}

export function readRows(property: string, sent: unknown): (Row | null)[] {
  if (!Array.isArray(sent)) throw invalidFields({ [property]: "list" });
  if (sent.length > maxRows) throw invalidFields({ [property]: tooManyRows });
  return sent as (Row | null)[];
}

/** Higher numbers of days are refused as a typing error. */
const maxDays = 1000;

export const readDaysCount = (property: string, sent: unknown): number | null =>
  readField(property, number({ min: 0, max: maxDays }), sent);
export const readDaysChange = (property: string, sent: unknown): number =>
  readField(property, number({ required: true, min: -maxDays, max: maxDays }), sent);
