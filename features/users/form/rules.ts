import type { TFunction } from "i18next";
import { array, looseObject, type GenericSchema } from "valibot";
import { textFormats } from "#common/formats.ts";
import { isPhoneNumber } from "#common/phone.ts";
import { contactFields, educationFields, portfolioFields } from "#common/records/personRows.ts";
import { user } from "#common/records/user.ts";
import { usersChildren, usersSkill } from "#common/records/userRows.ts";
import { link, text, type Field } from "#common/record.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { toDay } from "#kit/form/day.ts";
import { withJointRules } from "#kit/form/jointRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { choosesRole, type FormAccess } from "./access.ts";
import type { FormValues } from "./values.ts";

const place = "components.form.validation";
/** Before this many years nobody was born who works here. */
const oldest = 125;

const { name, birthDate } = usersChildren.fields;
const rows: Record<string, Record<string, Field>> = {
  contacts: contactFields,
  portfolios: portfolioFields,
  educations: educationFields,
  children: { name, birthDate },
  languages: { languageId: text({ required: true }) },
  skills: { skillId: usersSkill.fields.skillId },
};

type Fault = [path: string, text: string, isWrong: unknown, values?: Record<string, string>];

const before = (a: DateValue, b: DateValue) => !!a && !!b && toDay(a)! < toDay(b)!;
const yearsAgo = (today: string, years: number) => `${Number(today.slice(0, 4)) - years}${today.slice(4)}`;

/** What hangs together in an employee's form. */
function faultsOf(values: FormValues, access: FormAccess, today: string): Fault[] {
  const { may, isNew } = access;
  const { email, phone, salary, hireDate, dismissalDate } = values;
  const first = yearsAgo(today, oldest);
  const [least, most] = String(salary ?? "").split("-");
  const ofRecord: Fault[] = [
    ["email", "email.valid", !email],
    ["phone", "phone.invalid", phone && !isPhoneNumber(phone)],
    ["birthDate", "birthDate.min", before(values.birthDate, first), { value: first.slice(0, 4) }],
    ["birthDate", "birthDate.max", values.birthDate && !before(values.birthDate, today)],
    ["hireDate", "hireDate.required", !hireDate],
    ["testPeriod", "testPeriod.less", before(values.testPeriod, hireDate)],
    ["dismissalDate", "dismissalDate.less", before(dismissalDate, hireDate)],
    ["dismissalDate", "dismissalDate.required", values.status === "archived" && !dismissalDate],
    ["dismissalType", "dismissalType.required", dismissalDate && !values.dismissalType],
    ["salary", "salary.invalid", most && Number(least) >= Number(most)],
    ["salaryCurrency", "salaryCurrency.required", salary && !values.salaryCurrency],
  ];
  const ofRows = [
    ...values.contacts.flatMap(({ type, value }, index): Fault[] => [
      [`contacts.${index}.value`, "phone.invalid", value && type === "phone" && !isPhoneNumber(value)],
      [`contacts.${index}.value`, "email.valid", value && type === "email" && !textFormats.email.test(value)],
    ]),
    ...values.educations.flatMap(({ startYear, endYear }, index): Fault[] => [
      [`educations.${index}.startYear`, "educations.startYear.required", endYear && !startYear],
      [`educations.${index}.endYear`, "educations.endYear.less", endYear && startYear && Number(endYear) < Number(startYear)],
    ]),
  ];
  return [
    // without a role of the company's choice there is none for those who may not choose one
    ["roleId", "roleId.required", !values.roleId && (isNew || choosesRole(access))],
    ["password", "password.required", values.newPassword === "typed" && !values.password.trim()],
    ["password", "password.max", values.newPassword === "typed" && values.password.trim().length > 190],
    ...ofRecord.filter(([member]) => may(member)),
    ...ofRows.filter(([path]) => may(path.split(".")[0]!)),
  ];
}

/** The rules for those members that the user may change: nobody is kept from saving by what others have to mend. */
export function employeeSchema(access: FormAccess, today: string, t: TFunction): GenericSchema<FormValues, FormValues> {
  const { may } = access;
  const fields = { ...user.fields, email: text({ max: 73, format: "email" }), phone: text({ max: 190 }), roleId: link("role") };
  const checked = Object.entries(fields).filter(([member]) => may(member) && !rows[member]);
  const lists = Object.entries(rows).filter(([member]) => may(member));
  const members = looseObject({
    ...recordSchema({ fields: Object.fromEntries(checked) as Record<string, Field> }, "users", place).entries,
    ...Object.fromEntries(lists.map(([member, row]) => [member, array(recordSchema({ fields: row }, "users", `${place}.${member}`))])),
  });
  return withJointRules<FormValues>(members, (values) =>
    faultsOf(values, access, today).map(([path, text, isWrong, words]) => [path, t(`users:${place}.${text}`, words ?? {}), isWrong]),
  );
}
