import * as v from "valibot";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { Field, FlagField, JsonField, TimestampField, DayField, NumberField, RecordDeclaration, RecordOf } from "#common/record.ts";
import { readValue, type ValueError } from "#common/values.ts";
import { toDay } from "./day.ts";

type Fields = Record<string, Field>;
type Fault = ValueError["message"];

/** What a form may hold for a field while it is edited. */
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

/** Under what name a feature has the text for a fault. */
const endings: Partial<Record<Fault, string>> = {
  required: "required",
  max: "max",
  atMost: "max",
  min: "min",
  atLeast: "min",
  email: "valid",
};

/** Forms hold what their fields work with; the service is sent days and moments as texts. */
function toSent({ type }: Field, value: unknown) {
  if (!value) return value ?? null;
  if (type === "day") return toDay(value as DateValue) ?? String(value);
  return type === "moment" ? String(value) : value;
}

/**
 * The rules of a form over the fields of a record, the same by which the service accepts them. Values come out as they
 * are sent: trimmed, numbers as numbers, days as "yyyy-MM-dd". Messages are texts of the feature by their convention,
 * "positions:components.forms.validation.name.max". What the record does not declare passes through.
 */
export function recordSchema<F extends Fields>(record: { fields: F }, feature: string, place = "components.forms.validation") {
  const entries = Object.entries(record.fields).map(([name, field]) => {
    const read = v.rawTransform<unknown, unknown>(({ dataset, addIssue, NEVER }) => {
      const result = readValue(field, toSent(field, dataset.value));
      if (!result.fault) return result.value;
      addIssue({ message: `${feature}:${place}.${name}.${endings[result.fault.message] ?? "invalid"}` });
      return NEVER;
    });
    return [name, v.optional(v.pipe(v.unknown(), read), null)];
  });
  return v.looseObject(Object.fromEntries(entries)) as unknown as v.ObjectSchema<Schemas<F>, undefined>;
}
