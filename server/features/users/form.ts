/*
 * Validates an employee form and carries out what follows from saving it. `check` puts the
 * languages into their stored form, stops users from moving themselves if they are bound to an
 * office, and throws all remaining field errors together. `inTransaction` removes links and
 * invitations that a new email address makes obsolete and writes the custom fields. `beforeCommit`
 * compares the record in the store with its earlier state, so it relies on the new values being
 * written by then, and passes the names of changed properties on for notifications.
 */
import { isDeepStrictEqual } from "node:util";
import { employeeBirthDays } from "#common/birthDays.ts";
import { isTimeZone } from "#common/formats.ts";
import { user, type User } from "#common/records/user.ts";
import { dayOf } from "../../engine/calendar.ts";
import type { Change } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import type { FieldAliases } from "../../engine/fieldAliases.ts";
import { usersFieldValues } from "../fields/public.ts";
import { invitationsTo } from "./invitations.ts";
import { findPersonErrors, readLanguages, findSalaryErrors } from "../people/public.ts";
import { deleteToken } from "../../engine/tokens.ts";
import { userByEmail, userKind } from "./kind.ts";
import { dropRestoreLinks } from "./passwords.ts";
import { notifyOfChange } from "./notifications.ts";
import { isBoundToOffice } from "./permissions.ts";

/**
 * `beforeHire` and `afterEnd` describe the same conflict from its two sides, so that the message
 * fits the field it is shown at.
 */
const errorMessages = {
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

const officeError = {
  en: "You can only edit people of your own office. Ask a colleague to move you to another one",
  ua: "Ви можете редагувати дані людей лише свого офісу. Попросіть колегу перевести вас до іншого",
  ru: "Вы можете редактировать данные людей только своего офиса. Попросите коллегу перевести вас в другой",
};

/** Request names of properties. One form sends languages as `languages`, another as `languageRanges`. */
export const userFieldAliases: FieldAliases = {
  gender: "genderId",
  tagIds: "tags",
  inventoriesIds: "inventories",
  languages: "languages",
  languageRanges: "languages",
  children: { gender: "genderId" },
};

/** Checks whether a form contains another email address. */
export const isEmailChanged = ({ email }: User, sent: unknown): boolean =>
  typeof sent === "string" && sent.trim().toLowerCase() !== email.toLowerCase();

/** The employee form. */
export const userForm: Resource<typeof user> = {
  ...userKind,
  extraProperties: ["fieldsValues"],
  check({ store, person }, change, record) {
    const { locationId, languages } = change.values;
    if (languages !== undefined) change.values.languages = readLanguages(languages);
    // Concerns only the user's own record. Sending back the office that is already stored is not a
    // move, so a form that contains all fields still passes.
    const isMoving = record?.id === person.id && !!locationId && locationId !== record.locationId;
    if (isMoving && isBoundToOffice(person)) throw invalidFields({ locationId: officeError });
    check(store, change, record);
  },
  inTransaction(call, { id, before, body, change }) {
    const { store } = call;
    // links for setting a password were sent to the old address, which may be somebody else's
    if (before && isEmailChanged(before, change?.values.email)) dropRestoreLinks(store, id);
    // the owner of the address now has a record and needs no invitation
    if (change?.values.email) for (const invitation of invitationsTo(store, change.values.email)) deleteToken(store, invitation);
    // Only an absent property leaves the custom fields alone. An empty or null value still reaches
    // `write`.
    if (body?.fieldsValues !== undefined) usersFieldValues.write(store, id, body.fieldsValues);
  },
  beforeCommit(call, { id, before, change, body }) {
    if (!before || !change) return;
    const current: Row = call.store.get(user, id)!;
    // A form may send values that did not change, so sent names are kept only if the stored value
    // differs. The comparison is deep because a list such as `languages` is a new array after each
    // reading and would never be identical.
    const changedValues = Object.keys(change.values).filter((property) => !isDeepStrictEqual(current[property], (before as Row)[property]));
    const customFields = body?.fieldsValues === undefined ? [] : ["fieldsValues"];
    // Links, rows and custom fields are not compared: sending them is enough to be reported.
    notifyOfChange(call, id, [...changedValues, ...Object.keys(change.links), ...Object.keys(change.rows), ...customFields]);
  },
};

/** Checks properties that depend on each other, and those that must be unique. */
function check(store: Store, change: Change<typeof user>, record: Partial<User> = {}): void {
  const { values } = change;
  const errors = {
    ...findPersonErrors(change, employeeBirthDays(dayOf(store, store.now())), record),
    ...findSalaryErrors(values, record, "salary", "salaryCurrency"),
  };
  // Sent values win over stored ones, so a hire date sent as null counts as removed and the
  // comparisons below are skipped.
  const { hireDate } = { ...record, ...values };
  const existingUser = values.email ? userByEmail(store, String(values.email)) : undefined;
  // Employees may keep their own address. A new record has no id, so for it whoever is found
  // counts as somebody else.
  if (existingUser && existingUser.id !== record.id) errors.email = "taken";
  if (values.supervisorUserId && values.supervisorUserId === record.id) errors.supervisorUserId = "choice";
  if (values.timezone && !isTimeZone(String(values.timezone))) errors.timezone = errorMessages.zone;

  for (const property of ["testPeriod", "dismissalDate"] as const) {
    // Uses `in` rather than `??`, since a date sent as null is being cleared and must not fall
    // back to the stored one.
    const day = property in values ? values[property] : record[property];
    // Days written as year, month and day sort correctly as text, and equal days are allowed. With
    // a stored test period until 2026-03-01, sending the hire date 2026-04-01 puts the error on
    // `hireDate`. If neither date is sent, an existing conflict does not block other edits.
    const isBeforeHireDate = !!day && !!hireDate && String(day) < String(hireDate);
    if (!isBeforeHireDate) continue;
    // the error belongs to the date that was changed
    if (property in values) errors[property] = errorMessages.beforeHire;
    else if ("hireDate" in values) errors.hireDate = errorMessages.afterEnd;
  }
  if (Object.keys(errors).length > 0) throw invalidFields(errors);
}
