import { randomUUID } from "node:crypto";
import { isTimeZone, textFormats } from "#common/formats.ts";
import { isPhoneNumber } from "#common/phone.ts";
import type { SpokenLanguage } from "#common/records/personRows.ts";
import { readValue } from "#common/values.ts";
import type { Change } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import type { Message } from "../../engine/messages/index.ts";
import { invalid } from "../../engine/refusal.ts";
import type { Resource } from "../../engine/resource.ts";
import { usersFieldValues } from "../fieldValues.ts";
import { userByEmail, userKind } from "./kind.ts";
import { tellOfChange } from "./news.ts";

const wrong = {
  zone: { en: "There is no such time zone", ua: "Такого часового поясу немає", ru: "Такого часового пояса нет" },
  range: { en: "The first amount must be the smaller one", ua: "Перша сума має бути меншою", ru: "Первая сумма должна быть меньше" },
  beforeHire: {
    en: "This day must not be before the hire date",
    ua: "Ця дата не може бути раніше дати прийому на роботу",
    ru: "Эта дата не может быть раньше даты приема на работу",
  },
  years: {
    en: "Studies need a start year, and the end year must not be before it",
    ua: "Навчання повинно мати рік початку, і рік закінчення не може бути раніше",
    ru: "У учебы должен быть год начала, и год окончания не может быть раньше",
  },
};

/** The members of a form as the record names them. Two forms have two words for the languages. */
export const toUserBody = ({ gender, tagIds, languageRanges, children, ...body }: Row): Row => ({
  ...body,
  ...(gender !== undefined && { genderId: gender }),
  ...(tagIds !== undefined && { tags: tagIds }),
  ...(languageRanges !== undefined && { languages: languageRanges }),
  ...(children !== undefined && {
    children: Array.isArray(children) ? children.map((row: Row | null) => ({ ...row, genderId: row?.gender })) : children,
  }),
});

/** How forms change an employee. */
export const userForm: Resource = {
  ...userKind,
  check({ store }, change, known) {
    if (change.values.languages !== undefined) change.values.languages = readLanguages(change.values.languages);
    check(store, change, known);
  },
  alongside({ store }, { id, body }) {
    if (body?.fieldsValues !== undefined) usersFieldValues.write(store, id, body.fieldsValues);
  },
  afterwards(call, { id, before }) {
    if (before) tellOfChange(call, id);
  },
};

function readLanguages(sent: unknown): SpokenLanguage[] {
  if (!Array.isArray(sent)) throw invalid({ languages: "list" });
  return sent.map((row: Row | null, ordering) => {
    const read = (member: string, required: boolean) => {
      const result = readValue({ type: "text", required, max: 20 }, row?.[member] ?? null);
      if (result.fault) throw invalid({ languages: [result.fault] });
      return result.value as string;
    };
    return { id: randomUUID(), language_id: read("languageId", true), language_range_id: read("rangeId", false), ordering };
  });
}

/** What hangs together in an employee's record, and what no two employees share. */
function check(store: Store, { values, rows }: Change, known: Row = {}): void {
  const faults: Record<string, Message> = {};
  const { hireDate, salary, salaryCurrency }: Row = { ...known, ...values };
  const holder = values.email ? userByEmail(store, String(values.email)) : undefined;
  if (holder && holder.id !== known.id) faults.email = "taken";
  if (values.phone && !isPhoneNumber(String(values.phone))) faults.phone = "phone";
  if (values.supervisorUserId && values.supervisorUserId === known.id) faults.supervisorUserId = "choice";
  if (values.timezone && !isTimeZone(String(values.timezone))) faults.timezone = wrong.zone;

  const [least, most] = String(values.salary ?? "").split("-");
  if (most && Number(least) >= Number(most)) faults.salary = wrong.range;
  if ((values.salary || values.salaryCurrency === null) && salary && !salaryCurrency) faults.salaryCurrency = "required";

  for (const member of ["testPeriod", "dismissalDate"]) {
    const day = member in values ? values[member] : known[member];
    const isAsked = member in values || "hireDate" in values;
    if (isAsked && day && hireDate && String(day) < String(hireDate)) faults[member in values ? member : "hireDate"] = wrong.beforeHire;
  }
  for (const { values: contact } of rows.contacts?.map((row) => row.change) ?? []) {
    const value = String(contact.value);
    if (contact.type === "phone" && !isPhoneNumber(value)) faults.contacts = "phone";
    if (contact.type === "email" && !textFormats.email.test(value)) faults.contacts = "email";
  }
  for (const { values: studies } of rows.educations?.map((row) => row.change) ?? [])
    if (studies.endYear && !(Number(studies.startYear ?? Infinity) <= Number(studies.endYear))) faults.educations = wrong.years;
  if (Object.keys(faults).length > 0) throw invalid(faults);
}
