import type { User } from "#common/records/user.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { Employee } from "#core/records/employee.ts";
import type { FormAccess } from "./access.ts";
import { groupFieldValues, toFieldValuesForm, type FieldValuesFormGroup } from "#features/fields/public.ts";
import type { AttachedFile } from "#features/files/public.ts";
import type { Child } from "#kit/person/ChildInfo.tsx";
import { toPersonRows, withoutIds, type PersonRows } from "#kit/person/form/values.ts";

type Days = "birthDate" | "hireDate" | "testPeriod" | "dismissalDate";

/** Value of `newPassword` if the service generates the password. */
export const generatedPassword = "drawn";

/** Field names match the record's properties. The form's cards convert them for the request. */
export type FormValues = { [M in Exclude<keyof typeof plainValues, Days>]: User[M] | null } & { [M in Days]: DateValue } & typeof rows & {
    /** Id of the candidate from whom the employee was hired. */
    candidateId: string | null;
    /** Picture of the candidate, set only for a new employee. */
    avatar: string | null;
    isInvite: boolean;
    sendChangePasswordEmail: boolean;
    /** Whether a new password is set, and whether it is generated or typed. */
    newPassword: "none" | typeof generatedPassword | "typed";
    password: string;
  };

const plainValues = {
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
  /** The company's custom fields with the employee's values. */
  fieldGroups: [] as FieldValuesFormGroup[],
};

export const emptyValues: FormValues = {
  ...plainValues,
  ...rows,
  candidateId: null,
  avatar: null,
  isInvite: false,
  sendChangePasswordEmail: false,
  newPassword: "none",
  password: "",
};

/** Converts an employee to form values. */
export function toValues(item: Employee): Partial<FormValues> {
  const entries = Object.keys(plainValues).map((name) => [name, item[name as keyof typeof plainValues] ?? undefined]);
  return {
    ...(Object.fromEntries(entries) as Partial<FormValues>),
    ...toPersonRows(item),
    children: (item.children ?? []).map(({ id, name, birthDate, genderId }) => ({ id, name, birthDate, gender: genderId })),
    files: (item.files ?? []) as AttachedFile[],
    candidateId: item.candidate?.id ?? null,
    // a hired candidate has none, so the form shows the company's empty fields
    fieldGroups: item.fieldsValues ? toFieldValuesForm(groupFieldValues(item.fieldsValues)) : undefined,
  };
}

type NewEmployeeOptions = {
  roleId?: string;
  currency?: string;
  today: string;
  /** Office of the user, if the user may not select another one. */
  officeId?: string | null;
};

/** Returns the initial values of a new employee. */
export const newEmployeeValues = ({ roleId, currency, today, officeId }: NewEmployeeOptions): Partial<FormValues> => ({
  roleId,
  status: "active",
  newPassword: generatedPassword,
  isTmpPassword: true,
  hireDate: today,
  salaryCurrency: currency || "USD",
  locationId: officeId ?? undefined,
});

/** Converts an employee or a hired candidate to form values for a new employee. An employee's picture and dismissal are not copied. */
export function toCopy(item: Employee, initialValues: Partial<FormValues>, { can }: Pick<FormAccess, "can">): Partial<FormValues> {
  const values = toValues(item);
  const permissions = item.role?.permissions ?? [];
  const isRoleTooHigh = permissions.includes("owner") || (permissions.includes("all") && !can("all"));
  const canAssignRole = can("users.role.other.write") && !isRoleTooHigh;
  return {
    ...values,
    ...initialValues,
    avatar: item.candidate ? item.avatar : null,
    roleId: (canAssignRole && item.roleId) || initialValues.roleId,
    hireDate: item.hireDate ?? initialValues.hireDate,
    salaryCurrency: item.salaryCurrency ?? initialValues.salaryCurrency,
    locationId: initialValues.locationId ?? item.locationId,
    children: withoutIds(values.children),
    dismissalDate: undefined,
    dismissalType: undefined,
    dismissalComment: undefined,
  };
}
