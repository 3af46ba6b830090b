import { isDeepStrictEqual } from "node:util";
import { employeeBirthDays } from "#common/birthDays.ts";
import { isTimeZone } from "#common/formats.ts";
import { user, type User } from "#common/records/user.ts";
import { dayOf } from "../../engine/calendar.ts";
import type { Change } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalid } from "../../engine/refusal.ts";
import type { Resource } from "../../engine/resource.ts";
import type { FieldAliases } from "../../engine/words.ts";
import { usersFieldValues } from "../fields/public.ts";
import { invitationsTo } from "./invitations.ts";
import { findPersonErrors, readLanguages, findSalaryErrors } from "../people/public.ts";
import { dropToken } from "../../engine/tokens.ts";
import { userByEmail, userKind } from "./kind.ts";
import { dropRestoreLinks } from "./passwords.ts";
import { tellOfChange } from "./news.ts";
import { isBoundToOffice } from "./permissions.ts";

const wrong = {
  zone: { en: "There is no such time zone", ua: "Такого часового поясу немає", ru: "Такого часового пояса нет" },
  beforeHire: {
    en: "This day must not be before the hire date",
    ua: "Ця дата не може бути раніше дати прийому на роботу",
    ru: "Эта дата не может быть раньше даты приема на работу",
  },
  afterEnd: {
    en: "The hire date must not be after the end of the test period or the dismissal",
    ua: "Дата прийому на роботу не може бути пізніше кінця випробувального терміну або звільнення",
    ru: "Дата приема на работу не может быть позже конца испытательного срока или увольнения",
  },
};

const bound = {
  en: "You can only edit people of your own office. Ask a colleague to move you to another one",
  ua: "Ви можете редагувати дані людей лише свого офісу. Попросіть колегу перевести вас до іншого",
  ru: "Вы можете редактировать данные людей только своего офиса. Попросите коллегу перевести вас в другой",
};

/** Two forms use different names for languages. */
export const userWords: FieldAliases = {
  gender: "genderId",
  tagIds: "tags",
  inventoriesIds: "inventories",
  languages: "languages",
  languageRanges: "languages",
  children: { gender: "genderId" },
};

/** Checks whether a change sends future letters to another address. */
export const isMoved = ({ email }: User, sent: unknown): boolean =>
  typeof sent === "string" && sent.trim().toLowerCase() !== email.toLowerCase();

/** The employee form. */
export const userForm: Resource<typeof user> = {
  ...userKind,
  takes: ["fieldsValues"],
  check({ store, person }, change, known) {
    const { locationId, languages } = change.values;
    if (languages !== undefined) change.values.languages = readLanguages(languages);
    const isMoving = known?.id === person.id && !!locationId && locationId !== known.locationId;
    if (isMoving && isBoundToOffice(person)) throw invalid({ locationId: bound });
    check(store, change, known);
  },
  alongside(call, { id, before, body, change }) {
    const { store } = call;
    // the old address may belong to a stranger
    if (before && isMoved(before, change?.values.email)) dropRestoreLinks(store, id);
    if (change?.values.email) for (const open of invitationsTo(store, change.values.email)) dropToken(store, open);
    if (body?.fieldsValues !== undefined) usersFieldValues.write(store, id, body.fieldsValues);
  },
  afterwards(call, { id, before, change, body }) {
    if (!before || !change) return;
    const now: Row = call.store.get(user, id)!;
    const values = Object.keys(change.values).filter((property) => !isDeepStrictEqual(now[property], (before as Row)[property]));
    const fields = body?.fieldsValues === undefined ? [] : ["fieldsValues"];
    tellOfChange(call, id, [...values, ...Object.keys(change.links), ...Object.keys(change.rows), ...fields]);
  },
};

/** Checks properties that depend on each other, and those that must be unique. */
function check(store: Store, change: Change<typeof user>, known: Partial<User> = {}): void {
  const { values } = change;
  const faults = {
    ...findPersonErrors(change, employeeBirthDays(dayOf(store, store.now())), known),
    ...findSalaryErrors(values, known, "salary", "salaryCurrency"),
  };
  const { hireDate } = { ...known, ...values };
  const holder = values.email ? userByEmail(store, String(values.email)) : undefined;
  if (holder && holder.id !== known.id) faults.email = "taken";
  if (values.supervisorUserId && values.supervisorUserId === known.id) faults.supervisorUserId = "choice";
  if (values.timezone && !isTimeZone(String(values.timezone))) faults.timezone = wrong.zone;

  for (const property of ["testPeriod", "dismissalDate"] as const) {
    const day = property in values ? values[property] : known[property];
    const isAsked = property in values || "hireDate" in values;
    if (!isAsked || !day || !hireDate || String(day) >= String(hireDate)) continue;
    if (property in values) faults[property] = wrong.beforeHire;
    else faults.hireDate = wrong.afterEnd;
  }
  if (Object.keys(faults).length > 0) throw invalid(faults);
}
