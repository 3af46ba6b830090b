import * as v from "valibot";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { Field, FlagField, JsonField, TimestampField, DayField, NumberField, RecordDeclaration, RecordOf } from "#common/record.ts";
import { readValue, type ValueError } from "#common/values.ts";
import { toDay } from "./day.ts";

type Fields = Record<string, Field>;
type ErrorCode = ValueError["message"];

/** Possible values of a field while editing. */
type Typed<F, V> = F extends NumberField
  ? string | number | null
  : F extends DayField | TimestampField
    ? DateValue
    : F extends FlagField | JsonField
      ? V
      : V | null;

type Schemas<F extends Fields> = {
  [M in keyof F]: v.GenericSchema<Typed<F[M], RecordOf<RecordDeclaration<string, F>>[M]>, RecordOf<RecordDeclaration<string, F>>[M]>;
};

/** Translation key suffixes of errors. */
const keySuffixes: Partial<Record<ErrorCode, string>> = {
  required: "required",
  max: "max",
  atMost: "max",
  min: "min",
  atLeast: "min",
  email: "valid",
};

/** Converts a field's value to the one that is sent, with dates as text. */
function toRequestValue({ type }: Field, value: unknown) {
  if (!value) return value ?? null;
  if (type === "day") return toDay(value as DateValue) ?? String(value);
  return type === "moment" ? String(value) : value;
}

/** Returns the value that clears a field. Servers accept null for texts only if an empty one would be invalid, such as an email address. */
const emptyRequestValue = (field: Field) => (field.type === "text" && !field.format ? "" : null);

/**
 * Returns the validation schema for a record's fields, with the same rules as the service. Output values are ready to send: trimmed text,
 * numbers, and days as "yyyy-MM-dd". Messages are translation keys such as "positions:components.forms.validation.name.max". Undeclared
 * properties are passed unchanged.
 */
export function recordSchema<F extends Fields>(record: { fields: F }, feature: string, keyPrefix = "components.forms.validation") {
  const entries = Object.entries(record.fields).map(([name, field]) => {
    const read = v.rawTransform<unknown, unknown>(({ dataset, addIssue, NEVER }) => {
      const result = readValue(field, toRequestValue(field, dataset.value));
      if (!result.error) return result.value ?? emptyRequestValue(field);
      addIssue({ message: `${feature}:${keyPrefix}.${name}.${keySuffixes[result.error.message] ?? "invalid"}` });
      return NEVER;
    });
    return [name, v.optional(v.pipe(v.unknown(), read), null)];
  });
  return v.looseObject(Object.fromEntries(entries)) as unknown as v.ObjectSchema<Schemas<F>, undefined>;
}
