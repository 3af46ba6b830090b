import { holiday, holidayDay } from "#common/records/holiday.ts";
import { textOf } from "#common/values.ts";
import type { Row } from "../engine/data/table.ts";
import { dictionary } from "../engine/dictionary.ts";
import { invalidFields } from "../engine/httpError.ts";
import type { Resource } from "../engine/resource.ts";

const check: Resource<typeof holiday>["check"] = (_call, { rows }, record) => {
  const isNew = !record;
  const isMissing = rows.days ? rows.days.length === 0 : isNew;
  if (isMissing) throw invalidFields({ days: "required" });
};

/**
 * Converts days from "dd.MM" to dates in 2000, a leap year that stands for any year. Invalid days become invalid dates, which validation
 * rejects.
 */
function readDays(body: Row): Row {
  if (!Array.isArray(body.days)) return body;
  const days = body.days.map((row: Row | null) => {
    if (!row?.day) return row;
    const [, day, month] = /^(\d\d)\.(\d\d)$/.exec(textOf(row.day)) ?? [];
    return { ...row, day: `2000-${month}-${day}` };
  });
  return { ...body, days };
}

export const holidays = dictionary("holidays", holiday, { rows: [{ record: holidayDay }], readBody: readDays, check });
