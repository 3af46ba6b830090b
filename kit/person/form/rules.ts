/*
 * Builds the validation schema of a person's form from two kinds of rules. Record schemas check
 * the fields and the rows of lists, while joint rules look at the values of the whole form, for
 * example a start against its end. Properties that the user cannot edit are left out of both,
 * except for the rules that the caller passes as `errors`.
 */
import type { TFunction } from "i18next";
import { array, looseObject, type GenericSchema } from "valibot";
import type { BirthDays } from "#common/birthDays.ts";
import { textFormats } from "#common/formats.ts";
import { isPhoneNumber } from "#common/phone.ts";
import { contactFields, educationFields, experienceFields, portfolioFields } from "#common/records/personRows.ts";
import { link, text, type Field } from "#common/record.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { toDay } from "../../form/day.ts";
import { withFormRules } from "../../form/formRules.ts";
import { recordSchema } from "../../form/recordSchema.ts";
import type { PersonRows } from "./values.ts";

const keyPrefix = "components.form.validation";

/**
 * Keyed by the form's property. Lists that a caller passes as `rows` are merged over these, so one
 * with the same key replaces the entry here.
 */
const rowFields: Record<string, Record<string, Field>> = {
  contacts: contactFields,
  portfolios: portfolioFields,
  educations: educationFields,
  experiences: experienceFields,
  languages: { languageId: text({ required: true }) },
  skills: { skillId: link("skill", { required: true }), rangeId: link("skillRange") },
};

/** Validation error: path, translation key, and whether it applies. */
export type PersonError = [path: string, text: string, isWrong: unknown, placeholders?: Record<string, string>];

/**
 * False when either date is missing, so an open range is never reported as reversed. The same day
 * does not count as before: a job that starts and ends on 2022-03-14 passes.
 */
export const before = (a?: DateValue, b?: DateValue) => !!a && !!b && toDay(a)! < toDay(b)!;

type Values = Partial<PersonRows> & { phone?: string | null; birthDate?: DateValue };

/**
 * Lists every rule with its outcome, whether broken or not; a truthy third element marks an error.
 * Paths carry the row's index, as in `contacts.2.value`, so that the message belongs to that row.
 * Years are compared as numbers, and an empty one skips the comparison: 2014 to 2009 is an error,
 * 2014 to "" is not. A reversed experience is reported at both of its dates.
 */
const errorsOf = ({ phone, birthDate, contacts, educations, experiences }: Values, born: BirthDays): PersonError[] => [
  ["phone", "phone.invalid", phone && !isPhoneNumber(phone)],
  ["birthDate", "birthDate.min", before(birthDate, born.first), { value: born.first.slice(0, 4) }],
  ["birthDate", "birthDate.max", before(born.last, birthDate)],
  ...(contacts ?? []).flatMap(({ type, value }, index): PersonError[] => [
    [`contacts.${index}.value`, "phone.invalid", value && type === "phone" && !isPhoneNumber(value)],
    [`contacts.${index}.value`, "email.valid", value && type === "email" && !textFormats.email.test(value)],
  ]),
  ...(educations ?? []).flatMap(({ startYear, endYear }, index): PersonError[] => [
    [`educations.${index}.startYear`, "educations.startYear.required", endYear && !startYear],
    [`educations.${index}.endYear`, "educations.endYear.less", endYear && startYear && Number(endYear) < Number(startYear)],
  ]),
  ...(experiences ?? []).flatMap(({ startDate, endDate }, index): PersonError[] => [
    [`experiences.${index}.startDate`, "experiences.startDate.required", endDate && !startDate],
    [`experiences.${index}.startDate`, "experiences.startDate.less", before(endDate, startDate)],
    [`experiences.${index}.endDate`, "experiences.endDate.greater", before(endDate, startDate)],
  ]),
];

type Rules<V> = {
  /** Namespace of the messages. */
  feature: string;
  /**
   * Fields by property. One that is also a key of the rows is validated as a list instead.
   */
  fields: Record<string, Field>;
  /** Fields of each row in the lists that only this kind of person has. */
  rows?: Record<string, Record<string, Field>>;
  /** Whether the user can edit a property. Others are not validated, because the user could not correct them. */
  canEdit: (property: string) => boolean;
  /** Range of valid dates of birth. */
  born: BirthDays;
  /** Further rules. They apply even to properties that the user cannot edit. */
  errors?: (values: V) => PersonError[];
};

/** Returns the validation schema of a person's form. */
export function personSchema<V extends Values>(rules: Rules<V>, t: TFunction): GenericSchema<V, V> {
  const { feature, fields, canEdit, born, errors = () => [] } = rules;
  const rows = { ...rowFields, ...rules.rows };
  const recordFields = Object.entries(fields).filter(([property]) => canEdit(property) && !rows[property]);
  const lists = Object.entries(rows).filter(([property]) => canEdit(property));
  // A loose object keeps entries that it has no schema for, so the properties left out above stay
  // in the validated values.
  const properties = looseObject({
    ...recordSchema({ fields: Object.fromEntries(recordFields) }, feature, keyPrefix).entries,
    ...Object.fromEntries(
      lists.map(([property, row]) => [property, array(recordSchema({ fields: row }, feature, `${keyPrefix}.${property}`))]),
    ),
  });
  return withFormRules<V>(properties, (values) => {
    // Permissions are per property, so `contacts.2.value` is checked as `contacts`.
    const editableErrors = errorsOf(values, born).filter(([path]) => canEdit(path.split(".")[0]!));
    return [...editableErrors, ...errors(values)].map(([path, text, isWrong, placeholders]) => [
      path,
      t(`${feature}:${keyPrefix}.${text}`, placeholders ?? {}),
      isWrong,
    ]);
  });
}
