import type { Candidate } from "#common/records/candidate.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { groupFieldValues, toFieldValuesForm, type FieldValuesFormGroup } from "#features/fields/public.ts";
import type { AttachedFile } from "#features/files/public.ts";
import { toPersonRows, withoutIds, type PersonRows } from "#kit/person/form/values.ts";
import type { CandidateEntry } from "../store.ts";
import type { HiringForm } from "../hiring/fields/hiringValues.ts";
import { toHiringForms } from "./hirings.ts";

/** Field names match the record's properties, except for `recruiterIds`, `fieldGroups` and the hirings, which are in `vacancies`. */
export type FormValues = { [M in Exclude<keyof typeof plain, "birthDate">]: Candidate[M] | null } & { birthDate: DateValue } & typeof rows;

const plain = {
  firstName: "",
  lastName: "",
  middleName: "",
  genderId: null,
  birthDate: null,
  status: null,
  email: "",
  phone: "",
  country: null,
  city: "",
  postalCode: "",
  address: "",
  note: "",
} satisfies Partial<Record<keyof Candidate, unknown>>;

const rows = {
  contacts: [] as PersonRows["contacts"],
  portfolios: [] as PersonRows["portfolios"],
  educations: [] as PersonRows["educations"],
  experiences: [] as PersonRows["experiences"],
  languages: [] as PersonRows["languages"],
  skills: [] as PersonRows["skills"],
  tags: [] as string[],
  recruiterIds: [] as string[],
  vacancies: [] as HiringForm[],
  files: [] as AttachedFile[],
  /** The company's custom fields with the candidate's values. */
  fieldGroups: [] as FieldValuesFormGroup[],
};

export const emptyValues: FormValues = { ...plain, ...rows };

/** Converts a candidate to form values. */
export function toValues(item: CandidateEntry): Partial<FormValues> {
  // undefined instead of null, so that the form uses the empty value of the field
  const plainValues = Object.keys(plain).map((name) => [name, item[name as keyof typeof plain] ?? undefined]);
  return {
    ...(Object.fromEntries(plainValues) as Partial<FormValues>),
    ...toPersonRows(item),
    experiences: (item.experiences ?? []).map(({ id, company, position, isCurrent, startDate, endDate, note }) => ({
      id,
      company,
      position,
      isCurrent,
      startDate,
      endDate,
      note,
    })),
    recruiterIds: (item.usersCandidates ?? []).map(({ userId }) => userId),
    vacancies: toHiringForms(item),
    files: (item.files ?? []) as AttachedFile[],
    fieldGroups: toFieldValuesForm(groupFieldValues(item.fieldsValues)),
  };
}

/** Converts a candidate to form values for a copy, without files and without the ids of rows. Skills and languages have no ids. */
export function toCopy(item: CandidateEntry): Partial<FormValues> {
  const values = toValues(item);
  return {
    ...values,
    contacts: withoutIds(values.contacts),
    portfolios: withoutIds(values.portfolios),
    educations: withoutIds(values.educations),
    experiences: withoutIds(values.experiences),
    vacancies: withoutIds(values.vacancies),
    files: undefined,
  };
}
