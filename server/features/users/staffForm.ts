import { isShutOut, type user, type User } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import type { Change } from "../../engine/data/change.ts";
import { forbidden, invalid } from "../../engine/refusal.ts";
import type { Resource } from "../../engine/resource.ts";
import { formerStatus } from "./invitations.ts";
import { userForm } from "./form.ts";
import { isRoleAbove, isRoleOf, canChangeIn, canGive, canReadUser, userProperties } from "./permissions.ts";

export const refusals = {
  office: {
    en: "You do not have the right to change people of other offices",
    ua: "У вас немає права змінювати співробітників інших офісів",
    ru: "У вас нет права изменять сотрудников других офисов",
  },
  mighty: {
    en: "Only administrators may manage the account of an administrator",
    ua: "Лише адміністратори можуть розпоряджатися акаунтом адміністратора",
    ru: "Только администраторы могут распоряжаться аккаунтом администратора",
  },
  unremovable: {
    en: "This cannot be done to the owner or to yourself",
    ua: "Цього не можна зробити з власником або з собою",
    ru: "Этого нельзя сделать с владельцем или с собой",
  },
};

/** The owner cannot be blocked, and users cannot block themselves. */
export function checkStays({ person, store }: Call, { id, roleId }: User): void {
  if (id === person.id || isRoleOf("owner", store, roleId)) throw forbidden(refusals.unremovable);
}

/** Users cannot create or block accounts with more permissions than their own. */
export function checkMight({ person, store }: Call, { roleId }: User): void {
  if (isRoleAbove(person, roleId, store)) throw forbidden(refusals.mighty);
}

/** Properties that decide whether a person can sign in, and who else could in their name. */
const account = ["email", "status", "invitationDate", "dismissalDate"] as const;

export function checkOffice({ person, store }: Call, record: User): void {
  if (record.id === person.id) return;
  if (!canReadUser(person, record, store)) throw forbidden();
  if (!canChangeIn(person, record.locationId, store)) throw forbidden(refusals.office);
}

/** The values of a form, and the stored ones. */
type Sent = { call: Call; values: Partial<User>; known: User | undefined };

const comesBack = ({ values, known }: Sent) => known?.status === "archived" && values.status !== undefined && values.status !== "archived";

/** Changes that follow from an invitation, its end or a dismissal. They are applied in order, each on the result of those before. */
const consequences: ((sent: Sent) => Partial<User> | false | undefined)[] = [
  ({ call }) => call.body.isInvite === true && { status: "invited", invitationDate: call.now.toISOString() },
  ({ call, values, known }) =>
    call.body.isInvite === false &&
    known?.status === "invited" &&
    values.status === undefined && { status: formerStatus(call.store, known.id) },
  (sent) => comesBack(sent) && sent.values.dismissalDate === undefined && { dismissalDate: null },
  // a person who is hired again has already completed their trial period
  (sent) => {
    const { hireDate, testPeriod } = sent.values;
    const before = sent.known?.testPeriod;
    return comesBack(sent) && !!hireDate && !!before && before < hireDate && testPeriod === undefined && { testPeriod: null };
  },
  // a form may still send the reason for leaving after the date was removed
  ({ values, known }) => {
    const { dismissalDate, dismissalType, dismissalComment } = { ...known, ...values };
    return !dismissalDate && !!(dismissalType || dismissalComment) && { dismissalType: null, dismissalComment: null };
  },
];

function settleStatus(call: Call, values: Partial<User>, known?: User): void {
  if (known && (call.body.isInvite === true || values.dismissalDate)) checkStays(call, known);
  // an invitation restores their access
  if (call.body.isInvite === true && isShutOut(known?.status) && !userProperties.status.write(call.person, known!, call.store))
    throw forbidden();
  for (const follow of consequences) Object.assign(values, follow({ call, values, known }));
  const { status, dismissalDate } = { ...known, ...values };
  const isAsked = values.status !== undefined || values.dismissalDate !== undefined;
  if (isAsked && status === "archived" && !dismissalDate) throw invalid({ dismissalDate: "required" });
}

function checkPermissions(call: Call, { values }: Change<typeof user>, known?: User): void {
  const { person, store } = call;
  const isNew = (property: "roleId" | "locationId") => !!values[property] && values[property] !== known?.[property];
  if (isNew("roleId") && !canGive(person, values.roleId, store)) throw invalid({ roleId: "choice" });
  if (known?.id === person.id) return;
  if (isNew("locationId") && !canChangeIn(person, values.locationId, store)) throw invalid({ locationId: refusals.office });
}

/** The form for HR. Properties that the user may not write have been removed before. */
export const staffForm: Resource<typeof user> = {
  ...userForm,
  properties: {},
  takes: [...userForm.takes!, "password", "sendChangePasswordEmail", "isInvite"],
  check(call, change, known) {
    checkPermissions(call, change, known);
    settleStatus(call, change.values, known);
    if (known && account.some((property) => property in change.values && change.values[property] !== known[property]))
      checkMight(call, known);
    userForm.check!(call, change, known);
  },
};
