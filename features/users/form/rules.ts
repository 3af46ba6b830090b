import type { TFunction } from "i18next";
import { employeeBirthDays } from "#common/birthDays.ts";
import { isSalary } from "#common/formats.ts";
import { user } from "#common/records/user.ts";
import { usersChildren } from "#common/records/userRows.ts";
import { text } from "#common/record.ts";
import { before, personSchema, type PersonError } from "#kit/person/form/rules.ts";
import { maxPasswordLength } from "../vocabulary.ts";
import { canSelectRole, type FormAccess } from "./access.ts";
import type { FormValues } from "./values.ts";

const { name, birthDate, genderId } = usersChildren.fields;
const rows = { children: { name, birthDate, gender: genderId } };
// `errorsOf` checks whether the email is missing, and `personSchema` the format of the phone number
const fields = { ...user.fields, email: text({ max: 73, format: "email" }), phone: text({ max: 190 }) };

/** Returns the errors of the employee form that depend on several fields or on permissions. */
function errorsOf(values: FormValues, access: FormAccess): PersonError[] {
  const { canEdit, isNew } = access;
  const { email, salary, hireDate, dismissalDate } = values;
  const recordErrors: PersonError[] = [
    ["email", "email.required", !email],
    ["hireDate", "hireDate.required", !hireDate],
    ["testPeriod", "testPeriod.less", before(values.testPeriod, hireDate)],
    ["dismissalDate", "dismissalDate.less", before(dismissalDate, hireDate)],
    ["dismissalDate", "dismissalDate.required", values.status === "archived" && !dismissalDate],
    ["dismissalType", "dismissalType.required", dismissalDate && !values.dismissalType],
    ["salary", "salary.invalid", salary && !isSalary(salary)],
    ["salaryCurrency", "salaryCurrency.required", salary && !values.salaryCurrency],
  ];
  return [
    // new employees need a role even if the user cannot select one: the company's default role is missing then
    ["roleId", "roleId.required", !values.roleId && (isNew || canSelectRole(access))],
    ["password", "password.required", values.newPassword === "typed" && !values.password.trim()],
    ["password", "password.max", values.newPassword === "typed" && values.password.trim().length > maxPasswordLength],
    ...recordErrors.filter(([property]) => canEdit(property)),
  ];
}

export const employeeSchema = (access: FormAccess, today: string, t: TFunction) =>
  personSchema<FormValues>(
    {
      feature: access.namespace,
      fields,
      rows,
      canEdit: access.canEdit,
      born: employeeBirthDays(today),
      errors: (values) => errorsOf(values, access),
    },
    t,
  );
