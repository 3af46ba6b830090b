import type { User } from "#common/records/user.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { Employee } from "#core/records/employee.ts";
import type { FormAccess } from "./access.ts";
import { groupFieldValues, toFieldValuesForm, type FieldValuesFormGroup } from "#features/fields/public.ts";
import type { AttachedFile } from "#features/files/public.ts";
import type { Child } from "#kit/person/ChildInfo.tsx";
import type { Contact } from "#kit/person/AdditionalContactInfo.tsx";
import type { Education } from "#kit/person/EducationInfo.tsx";
import type { Portfolio } from "#kit/person/PortfolioBox.tsx";

type Days = "birthDate" | "hireDate" | "testPeriod" | "dismissalDate";

/** The form calls members as the record does. What they are called in a request stands with the cards. */
export type FormValues = { [M in Exclude<keyof typeof plain, Days>]: User[M] | null } & { [M in Days]: DateValue } & typeof rows & {
    /** The candidate who the employee was. */
    candidateId: string | null;
    /** Only a new employee's picture comes from here: that of the candidate. */
    avatar: string | null;
    isInvite: boolean;
    sendChangePasswordEmail: boolean;
    /** How a new password comes to be, if at all. */
    newPassword: "none" | "drawn" | "typed";
    password: string;
  };

const plain = {
  firstName: "",
  lastName: "",
  middleName: "",
  genderId: null,
  birthDate: null,
  timezone: null,
  email: "",
  phone: "",
  isTmpPassword: false,
  roleId: null,
  status: null,
  country: null,
  city: "",
  postalCode: "",
  address: "",
  hireDate: null,
  testPeriod: null,
  dismissalDate: null,
  dismissalType: null,
  dismissalComment: "",
  departmentId: null,
  positionId: null,
  levelId: null,
  supervisorUserId: null,
  timetableId: null,
  locationId: null,
  employmentId: null,
  salary: "",
  salaryCurrency: null,
  note: "",
} satisfies Partial<Record<keyof User, unknown>>;

const rows = {
  contacts: [] as Contact[],
  portfolios: [] as Portfolio[],
  educations: [] as Education[],
  children: [] as (Child & { id?: string })[],
  languages: [] as { languageId: string; rangeId: string | null }[],
  skills: [] as { skillId: string; rangeId: string | null }[],
  tags: [] as string[],
  files: [] as AttachedFile[],
  /** The company's own fields with what the employee holds there. */
  fieldGroups: [] as FieldValuesFormGroup[],
};

export const emptyValues: FormValues = {
  ...plain,
  ...rows,
  candidateId: null,
  avatar: null,
  isInvite: false,
  sendChangePasswordEmail: false,
  newPassword: "none",
  password: "",
};

const ordered = <T extends { ordering?: number | null }>(list?: T[] | null) =>
  (list ?? []).toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0));

/** An employee as the form holds one. */
export function toValues(item: Employee): Partial<FormValues> {
  const held = Object.keys(plain).map((name) => [name, item[name as keyof typeof plain] ?? undefined]);
  return {
    ...(Object.fromEntries(held) as Partial<FormValues>),
    contacts: ordered(item.contacts).map(({ type, value, primary, note }) => ({ type, value, primary, note })),
    portfolios: ordered(item.portfolios).map(({ platform, link, note }) => ({ platform, link, note })),
    educations: (item.educations ?? []).map(({ university, degree, specialty, currentlyStudying, startYear, endYear }) => ({
      university,
      degree,
      specialty,
      currentlyStudying,
      startYear: startYear ?? "",
      endYear: endYear ?? "",
    })),
    children: (item.children ?? []).map(({ id, name, birthDate, genderId }) => ({ id, name, birthDate, gender: genderId })),
    languages: ordered(item.languages).map((row) => ({ languageId: row.language_id, rangeId: row.language_range_id })),
    skills: ordered(item.skills).map(({ skillId, rangeId }) => ({ skillId, rangeId })),
    tags: (item.tags ?? []).map(({ id }) => id),
    files: (item.files ?? []) as AttachedFile[],
    candidateId: item.candidate?.id ?? null,
    fieldGroups: toFieldValuesForm(groupFieldValues(item.fieldsValues)),
  };
}

type Start = { roleId?: string; currency?: string; today: string; officeId?: string | null };

/** What a new employee begins with. */
export const startValues = ({ roleId, currency, today, officeId }: Start): Partial<FormValues> => ({
  roleId,
  status: "active",
  newPassword: "drawn",
  isTmpPassword: true,
  hireDate: today,
  salaryCurrency: currency || "USD",
  locationId: officeId ?? undefined,
});

/** A new employee who is like another one, without what is that person's alone, or who was a candidate. */
export function toCopy(item: Employee, start: Partial<FormValues>, { can }: Pick<FormAccess, "can">): Partial<FormValues> {
  const values = toValues(item);
  const held = item.role?.permissions ?? [];
  const mayGive = can("users.role.other.write") && !held.includes("owner") && (can("all") || !held.includes("all"));
  return {
    ...values,
    ...start,
    avatar: item.candidate ? item.avatar : null,
    roleId: (mayGive && item.roleId) || start.roleId,
    hireDate: item.hireDate ?? start.hireDate,
    salaryCurrency: item.salaryCurrency ?? start.salaryCurrency,
    locationId: start.locationId ?? item.locationId,
    children: values.children?.map(({ id: _, ...child }) => child),
    dismissalDate: undefined,
    dismissalType: undefined,
    dismissalComment: undefined,
  };
}
