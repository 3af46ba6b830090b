import type { User } from "#common/records/user.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { Employee } from "#core/records/employee.ts";
import type { FormAccess } from "./access.ts";
import { groupFieldValues, toFieldValuesForm, type FieldValuesFormGroup } from "#features/fields/public.ts";
import type { AttachedFile } from "#features/files/public.ts";
import type { Child } from "#kit/person/ChildInfo.tsx";
import { toPersonRows, type PersonRows } from "#kit/person/form/values.ts";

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
  contacts: [] as PersonRows["contacts"],
  portfolios: [] as PersonRows["portfolios"],
  educations: [] as PersonRows["educations"],
  children: [] as (Child & { id?: string })[],
  languages: [] as PersonRows["languages"],
  skills: [] as PersonRows["skills"],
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

/** An employee as the form holds one. */
export function toValues(item: Employee): Partial<FormValues> {
  const held = Object.keys(plain).map((name) => [name, item[name as keyof typeof plain] ?? undefined]);
  return {
    ...(Object.fromEntries(held) as Partial<FormValues>),
    ...toPersonRows(item),
    children: (item.children ?? []).map(({ id, name, birthDate, genderId }) => ({ id, name, birthDate, gender: genderId })),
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
  const canGive = can("users.role.other.write") && !held.includes("owner") && (can("all") || !held.includes("all"));
  return {
    ...values,
    ...start,
    avatar: item.candidate ? item.avatar : null,
    roleId: (canGive && item.roleId) || start.roleId,
    hireDate: item.hireDate ?? start.hireDate,
    salaryCurrency: item.salaryCurrency ?? start.salaryCurrency,
    locationId: start.locationId ?? item.locationId,
    children: values.children?.map(({ id: _, ...child }) => child),
    dismissalDate: undefined,
    dismissalType: undefined,
    dismissalComment: undefined,
  };
}
