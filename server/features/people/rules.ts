import { randomUUID } from "node:crypto";
import type { BirthDays } from "#common/birthDays.ts";
import { textFormats } from "#common/formats.ts";
import { isPhoneNumber } from "#common/phone.ts";
import { text } from "#common/record.ts";
import type { SpokenLanguage } from "#common/records/personRows.ts";
import type { Call } from "../../engine/call.ts";
import { readField, type Change } from "../../engine/data/change.ts";
import type { Row } from "../../engine/data/table.ts";
import type { Filter } from "../../engine/filters.ts";
import type { Message } from "../../engine/messages/index.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { maxRows, tooManyRows } from "../../engine/rows.ts";

// Rules for employees and candidates that the declarations of their records cannot express.

const errorMessages = {
  birth: { en: "Nobody can have been born on this day", ua: "Цього дня ніхто не міг народитися", ru: "В этот день никто не мог родиться" },
  range: { en: "The first amount must be the smaller one", ua: "Перша сума має бути меншою", ru: "Первая сумма должна быть меньше" },
  years: {
    en: "Studies need a start year, and the end year must not be before it",
    ua: "Навчання повинно мати рік початку, і рік закінчення не може бути раніше",
    ru: "У учебы должен быть год начала, и год окончания не может быть раньше",
  },
  dates: {
    en: "A job needs a start date, and the end date must not be before it",
    ua: "Робота повинна мати дату початку, і дата закінчення не може бути раніше",
    ru: "У работы должна быть дата начала, и дата окончания не может быть раньше",
  },
};

type PersonErrors = Record<string, Message>;

/** Checks that an end has a start, which is not later. */
const isOrdered = (start: unknown, end: unknown) => !end || (!!start && start <= end);

/** Validates a change. `stored` is the person before the change: a date of birth that was stored already is accepted. */
export function findPersonErrors({ values, rows }: Change, validBirthDays: BirthDays, stored: Row = {}): PersonErrors {
  const errors: PersonErrors = {};
  const { birthDate } = values;
  const isValidBirthDate = !birthDate || (birthDate >= validBirthDays.first && birthDate <= validBirthDays.last);
  if (!isValidBirthDate && birthDate !== stored.birthDate) errors.birthDate = errorMessages.birth;
  if (values.phone && !isPhoneNumber(String(values.phone))) errors.phone = "phone";
  for (const { values: contact } of rows.contacts?.map((row) => row.change) ?? []) {
    const value = String(contact.value);
    if (contact.type === "phone" && !isPhoneNumber(value)) errors.contacts = "phone";
    if (contact.type === "email" && !textFormats.email.test(value)) errors.contacts = "email";
  }
  for (const { change } of rows.educations ?? [])
    if (!isOrdered(change.values.startYear, change.values.endYear)) errors.educations = errorMessages.years;
  for (const { change } of rows.experiences ?? [])
    if (!isOrdered(change.values.startDate, change.values.endDate)) errors.experiences = errorMessages.dates;
  for (const [property, { length }] of Object.entries(rows)) if (length > maxRows) errors[property] = tooManyRows;
  return errors;
}

/** Validates a salary, which is an amount or a range ("1000-1500") and needs a currency. */
export function findSalaryErrors(values: Row, stored: Row, salaryProperty: string, currencyProperty: string): PersonErrors {
  const errors: PersonErrors = {};
  const [min, max] = String(values[salaryProperty] ?? "").split("-");
  if (max && Number(min) >= Number(max)) errors[salaryProperty] = errorMessages.range;
  const merged = { ...stored, ...values };
  const lacksCurrency = merged[salaryProperty] && !merged[currencyProperty];
  const isCausedByChange = values[salaryProperty] || values[currencyProperty] === null;
  if (lacksCurrency && isCausedByChange) errors[currencyProperty] = "required";
  return errors;
}

export function readLanguages(sent: unknown): SpokenLanguage[] {
  if (!Array.isArray(sent)) throw invalidFields({ languages: "list" });
  if (sent.length > maxRows) throw invalidFields({ languages: tooManyRows });
  return sent.map((row: Row | null, ordering) => {
    return {
      id: randomUUID(),
      language_id: readField("languages", text({ required: true, max: 20 }), row?.languageId),
      language_range_id: readField("languages", text({ max: 20 }), row?.rangeId),
      ordering,
    };
  });
}

/** Filters people by languages they speak. */
export const speaksLanguage: Filter = {
  of: ["languages"],
  where: (values) => ({
    sql: "EXISTS (SELECT 1 FROM json_each(languages) AS spoken WHERE spoken.value ->> 'language_id' IN (SELECT value FROM json_each(?)))",
    values: [JSON.stringify(values)],
  }),
};

/** Returns the text to search for: of phone numbers only the digits, so that they are found in any format. */
export function searchedText({ query }: Call): string | undefined {
  const text = query.text("search");
  // digits with separators, including dashes (Pd) and invisible characters (Cf) of copied numbers
  const isPhoneNumberPart = !!text && /\d/.test(text) && /^[\d\s()+./\p{Pd}\p{Cf}]+$/u.test(text);
  if (!isPhoneNumberPart) return text;
  const digits = text.replace(/\D/g, "");
  // "050 12" is stored as "+380 50 12…", so the zero is left out, unless too few digits remain to search for
  const withoutZeros = digits.replace(/^0+/, "");
  return withoutZeros.length >= 3 ? withoutZeros : digits;
}
