import type { Id } from "#common/api.ts";
import { randomString } from "#common/randomString.ts";
import { isDismissed, isCurrentEmployee, user, type User } from "#common/records/user.ts";
import { userRoute, type Call, type Cause, type Route } from "../../engine/call.ts";
import { dayOf } from "../../engine/calendar.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Row } from "../../engine/data/table.ts";
import { hashPassword, readPassword } from "../../engine/passwords.ts";
import { countDependents, lossesRoute } from "../../engine/losses.ts";
import { changeResponse, getVisible } from "../../engine/records.ts";
import { forbidden, invalidFields } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { hasSignedIn } from "../../engine/sessions.ts";
import { settingOf } from "../../engine/settings.ts";
import { writableValues } from "../../engine/writableValues.ts";
import { withAliases } from "../../engine/fieldAliases.ts";
import { remove, save } from "../../engine/writing.ts";
import { keepEmployment } from "./earlierEmployments.ts";
import { inviteExisting } from "./invitations.ts";
import { replacePassword, createRestoreLink } from "./passwords.ts";
import { isEmailChanged, userFieldAliases } from "./form.ts";
import { broadcastUser, userKind } from "./kind.ts";
import { sendInvitation, sendPassword } from "./emails.ts";
import { welcomeNewcomer } from "./notifications.ts";
import { checkRank, checkOffice, checkBlockable, staffForm } from "./staffForm.ts";

/** Property that users with a permission can change for others, but never for themselves. */
const ofOthers = (key: "users.other.password" | "users.other.invite"): NonNullable<Kind["properties"]>[string] => ({
  write: (person, { id }) => id !== person.id && person.can(key),
});

/** Adds permissions for properties of the form that are not stored in the record. */
const formKind: Kind<typeof user> = {
  ...userKind,
  properties: {
    ...userKind.properties,
    password: ofOthers("users.other.password"),
    sendChangePasswordEmail: ofOthers("users.other.password"),
    isInvite: ofOthers("users.other.invite"),
  },
};

/** Returns the properties that the user may write. */
function writableBody(call: Call, record?: User): Row {
  const { id: _, ...body } = call.body;
  return writableValues(call, formKind, body, record);
}

/** Reads the form of a new employee. A password of `null` is generated later, which does not need the permission to change passwords. */
function readNewEmployee(call: Call): Row {
  const body = writableBody(call);
  const { isTmpPassword } = call.body;
  return { ...body, password: body.password || null, ...(isTmpPassword !== undefined && { isTmpPassword }) };
}

function readChange(call: Call, record: User): Row {
  const body = writableBody(call, record);
  // no password is generated for an invited person, who sets their own, or keeps the old one if the invitation is withdrawn
  if (body.isInvite === true && !body.password) delete body.password;
  return body;
}

/**
 * Returns the cause without the user. Notifications thereby also reach the user who dismisses an employee, who may have to take over tasks.
 */
const withoutPerson = ({ service, tenant, page }: Call): Cause => ({ service, tenant, page });

type NewPassword = { text: string; hash: string; isGenerated: boolean };

/** Returns the sent password, or generates one if it is empty. */
async function readNewPassword(value: unknown): Promise<NewPassword> {
  const text = value ? readPassword(value) : randomString(16);
  return { text, hash: await hashPassword(text), isGenerated: !value };
}

/** Saves a form with its side effects. Synchronous, so that the checks before it stay valid. */
function saveUser(originalCall: Call, body: Row, password?: NewPassword, record?: User): Id {
  const call = { ...originalCall, body };
  const { store, service } = call;
  if (record && password) checkRank(call, record);
  return store.transaction(() => {
    const saved = save(call, staffForm, body, record);
    // a client that received no response repeats the request, but emails and passwords must be sent only once
    const isRepeated = !record && !saved.isChanged;
    if (isRepeated) return saved.id;
    if (password) replacePassword(call, saved.id, password.hash);
    const stored = store.get(user, saved.id)!;
    if (record) keepEmployment(store, record, stored);
    const [wasEmployed, isEmployed] = [isCurrentEmployee(record?.status), isCurrentEmployee(stored.status)];
    if (wasEmployed && !isEmployed) service.emit("personLeaves", withoutPerson(call), stored);
    if (record && !wasEmployed && isEmployed) service.emit("personReturns", withoutPerson(call), stored);
    const isInvitationMisdirected = stored.status === "invited" && record !== undefined && isEmailChanged(record, stored.email);
    const shouldInvite = body.isInvite === true || isInvitationMisdirected;
    const invitation = shouldInvite ? inviteExisting(call, saved.id, record?.status) : undefined;
    store.beforeCommit(() => notifyAfterSave(call, saved.id, { isNew: !record, password, invitation }));
    return saved.id;
  });
}

/** Notifies the person and the company after the change. */
function notifyAfterSave(
  call: Call,
  id: Id,
  { isNew, password, invitation }: { isNew: boolean; password: NewPassword | undefined; invitation: string | undefined },
): void {
  const { store, service, tenant, body } = call;
  const savedUser = store.get(user, id)!;
  broadcastUser(call, id);
  // even a new record can be that of a former employee, who gets no emails
  const hasLeft = isDismissed(savedUser.status) || (savedUser.dismissalDate !== null && savedUser.dismissalDate < dayOf(store, call.now));
  if (savedUser.status !== "active") service.endSessions(tenant, id, "account");
  const needsLink = body.sendChangePasswordEmail === true;
  const needsPasswordEmail = !hasLeft && password && (password.isGenerated || needsLink);
  if (invitation) sendInvitation(call, savedUser.email, invitation);
  else if (needsPasswordEmail)
    sendPassword(call, savedUser, {
      ...(password.isGenerated && { password: password.text }),
      ...(needsLink && { link: createRestoreLink(call, id) }),
    });
  if (isNew && !hasLeft) welcomeNewcomer(call, id);
}

async function create(call: Call) {
  const { person, store, now } = call;
  if (!person.can("users.module.write")) throw forbidden();
  const body = readNewEmployee(call);
  const roleId = body.roleId || settingOf(store, "users.defaultRoleId");
  if (!roleId) throw invalidFields({ roleId: "required" });
  const password = await readNewPassword(body.password);
  const id = saveUser(call, { ...body, roleId, hireDate: body.hireDate || dayOf(store, now) }, password);
  return changeResponse(call, userKind, id);
}

/**
 * Checks whether the generated password that a person still uses was sent to a wrong email address. This includes people who cannot sign in
 * now, because the password would work as soon as they can.
 */
const isPasswordMisdirected = ({ store }: Call, record: User, email: unknown): boolean =>
  isEmailChanged(record, email) && (record.isTmpPassword || !hasSignedIn(store, record.id));

async function change(call: Call) {
  const id = call.params.id!;
  function read() {
    const record = getVisible(call, userKind, id);
    checkOffice(call, record);
    return { record, body: readChange(call, record) };
  }
  const first = read();
  if (Object.keys(first.body).length === 0) return changeResponse(call, userKind, id);
  const needsPassword = first.body.password !== undefined || isPasswordMisdirected(call, first.record, first.body.email);
  const password = needsPassword ? await readNewPassword(first.body.password) : undefined;
  // read again, since others may have changed the record while the password was hashed
  const { record, body } = read();
  saveUser(call, body, password, record);
  return changeResponse(call, userKind, id);
}

const removable: Resource<typeof user> = {
  ...userKind,
  write: "users.module.write",
  checkRemoval(call, record) {
    checkOffice(call, record);
    checkBlockable(call, record);
    checkRank(call, record);
  },
  beforeCommit: ({ service, tenant }, { id }) => service.endSessions(tenant, id, "account"),
};

const removeUser = (call: Call) =>
  call.store.transaction(() => {
    const record = call.store.get(user, call.params.id!);
    // Sent before the deletion, which also deletes the person's tasks. If the deletion is refused, the transaction undoes all changes.
    if (record) call.service.emit("personLeaves", withoutPerson(call), record);
    return remove(call, removable);
  });

export const changes: Route[] = [
  userRoute("POST", "/users/common", withAliases(userFieldAliases, create)),
  userRoute("PATCH", "/users/common/:id", withAliases(userFieldAliases, change)),
  userRoute("DELETE", "/users/common/:id", removeUser),
  // the warning names only records that are deleted, not those that lose their author
  lossesRoute("/users/common", removable, ({ store }, id) => ({ deleted: countDependents(store, user.kind, [id]), left: [] })),
];
