import { isAccountClosed, type user, type User } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import type { Change } from "../../engine/data/change.ts";
import { forbidden, invalidFields } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { formerStatus } from "./invitations.ts";
import { userForm } from "./form.ts";
import { isRoleAbove, isRoleOf, canEditInOffice, canAssignRole, canReadUser, userProperties } from "./permissions.ts";

export const errors = {
  office: {
    en: "You do not have the right to change people of other offices",
    ua: "У вас немає права змінювати співробітників інших офісів",
    ru: "У вас нет права изменять сотрудников других офисов",
  },
  administrator: {
    en: "Only administrators may manage the account of an administrator",
    ua: "Лише адміністратори можуть розпоряджатися акаунтом адміністратора",
    ru: "Только администраторы могут распоряжаться аккаунтом администратора",
  },
  ownerOrSelf: {
    en: "This cannot be done to the owner or to yourself",
    ua: "Цього не можна зробити з власником або з собою",
    ru: "Этого нельзя сделать с владельцем или с собой",
  },
};

/** The owner cannot be blocked, and users cannot block themselves. */
export function checkBlockable({ person, store }: Call, { id, roleId }: User): void {
  if (id === person.id || isRoleOf("owner", store, roleId)) throw forbidden(errors.ownerOrSelf);
}

/** Users who are no administrators cannot manage the account of one. */
export function checkRank({ person, store }: Call, { roleId }: User): void {
  if (isRoleAbove(person, roleId, store)) throw forbidden(errors.administrator);
}

/** Properties that decide who can sign in to an account. The email address counts, since it receives passwords. */
const accountProperties = ["email", "status", "invitationDate", "dismissalDate"] as const;

export function checkOffice({ person, store }: Call, record: User): void {
  if (record.id === person.id) return;
  if (!canReadUser(person, record, store)) throw forbidden();
  if (!canEditInOffice(person, record.locationId, store)) throw forbidden(errors.office);
}

/** Adds the changes that follow from an invitation, a dismissal, or the withdrawal of either. */
function addConsequences({ body, store, now }: Call, values: Partial<User>, stored?: User): void {
  if (body.isInvite === true) Object.assign(values, { status: "invited", invitationDate: now.toISOString() });
  const isInvitationWithdrawn = body.isInvite === false && stored?.status === "invited";
  if (isInvitationWithdrawn && values.status === undefined) values.status = formerStatus(store, stored.id);

  const isHiredAgain = stored?.status === "archived" && values.status !== undefined && values.status !== "archived";
  if (isHiredAgain) {
    if (values.dismissalDate === undefined) values.dismissalDate = null;
    // the test period of the earlier employment does not apply to the new one
    const isTestPeriodOver = !!values.hireDate && !!stored.testPeriod && stored.testPeriod < values.hireDate;
    if (isTestPeriodOver && values.testPeriod === undefined) values.testPeriod = null;
  }

  // a form may still send the reason for leaving after the date was removed
  const { dismissalDate, dismissalType, dismissalComment } = { ...stored, ...values };
  if (!dismissalDate && (dismissalType || dismissalComment)) Object.assign(values, { dismissalType: null, dismissalComment: null });
}

function applyStatusRules(call: Call, values: Partial<User>, stored?: User): void {
  // invited and dismissed people cannot sign in, like blocked ones
  const closesAccount = call.body.isInvite === true || !!values.dismissalDate;
  if (stored && closesAccount) checkBlockable(call, stored);
  // people with a closed account get access again by accepting an invitation, like by a change of their status
  const restoresAccess = call.body.isInvite === true && isAccountClosed(stored?.status);
  if (restoresAccess && !userProperties.status.write(call.person, stored!, call.store)) throw forbidden();
  addConsequences(call, values, stored);
  const { status, dismissalDate } = { ...stored, ...values };
  const isChanged = values.status !== undefined || values.dismissalDate !== undefined;
  if (isChanged && status === "archived" && !dismissalDate) throw invalidFields({ dismissalDate: "required" });
}

function checkPermissions(call: Call, { values }: Change<typeof user>, stored?: User): void {
  const { person, store } = call;
  const isChanged = (property: "roleId" | "locationId") => !!values[property] && values[property] !== stored?.[property];
  if (isChanged("roleId") && !canAssignRole(person, values.roleId, store)) throw invalidFields({ roleId: "choice" });
  // `userForm` checks whether users can change their own office
  if (stored?.id === person.id) return;
  if (isChanged("locationId") && !canEditInOffice(person, values.locationId, store)) throw invalidFields({ locationId: errors.office });
}

/** The form for HR. Properties that the user may not write have been removed before. */
export const staffForm: Resource<typeof user> = {
  ...userForm,
  properties: {},
  hidesUnlisted: false,
  extraProperties: [...userForm.extraProperties!, "password", "sendChangePasswordEmail", "isInvite"],
  check(call, change, stored) {
    checkPermissions(call, change, stored);
    applyStatusRules(call, change.values, stored);
    if (stored && accountProperties.some((property) => property in change.values && change.values[property] !== stored[property]))
      checkRank(call, stored);
    userForm.check!(call, change, stored);
  },
};
