import type { Id } from "#common/api.ts";
import { randomString } from "#common/randomString.ts";
import { hasLeft, isPresent, user, type User } from "#common/records/user.ts";
import { signedIn, type Call, type Route } from "../../engine/call.ts";
import { dayOf } from "../../engine/calendar.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Row } from "../../engine/data/table.ts";
import { hashPassword, readPassword } from "../../engine/passwords.ts";
import { deletedWith, lossesRoute } from "../../engine/losses.ts";
import { answerWritten, existing } from "../../engine/records.ts";
import { forbidden, invalid } from "../../engine/refusal.ts";
import type { Resource } from "../../engine/resource.ts";
import { hasSignedIn } from "../../engine/sessions.ts";
import { settingOf } from "../../engine/settings.ts";
import { writableValues } from "../../engine/wanted.ts";
import { withAliases } from "../../engine/words.ts";
import { remove, save } from "../../engine/writing.ts";
import { inviteKnown } from "./invitations.ts";
import { replacePassword, restoreLink } from "./passwords.ts";
import { isMoved, userWords } from "./form.ts";
import { announceUser, userKind } from "./kind.ts";
import { sendInvitation, sendPassword } from "./letters.ts";
import { announceNewcomer } from "./news.ts";
import { checkMight, checkOffice, checkStays, staffForm } from "./staffForm.ts";

const ofOthers = (key: "users.other.password" | "users.other.invite"): NonNullable<Kind["properties"]>[string] => ({
  write: (person, { id }) => id !== person.id && person.can(key),
});

/** Properties of the form that are not stored in the record. */
const sent: Kind<typeof user> = {
  ...userKind,
  properties: {
    ...userKind.properties,
    password: ofOthers("users.other.password"),
    sendChangePasswordEmail: ofOthers("users.other.password"),
    isInvite: ofOthers("users.other.invite"),
  },
};

/** Returns the properties that the user may write. A user who creates accounts can have a password generated. */
function allowed(call: Call, record?: User): Row {
  const { id: _, ...body } = call.body;
  const kept = writableValues(call, sent, body, record);
  if (!record)
    return { ...kept, password: kept.password || null, ...(body.isTmpPassword !== undefined && { isTmpPassword: body.isTmpPassword }) };
  if (kept.isInvite !== true || kept.password) return kept;
  // an invited person sets their own password, and keeps the old one if the invitation is withdrawn
  const { password: _drawn, ...rest } = kept;
  return rest;
}

type NewPassword = { typed?: string; text: string; hash: string };

/** An empty value generates a password. */
async function readNewPassword(value: unknown): Promise<NewPassword> {
  const typed = value ? readPassword(value) : undefined;
  const text = typed ?? randomString(16);
  return { text, hash: await hashPassword(text), ...(typed && { typed }) };
}

/** Saves a form with its side effects. It must not wait, so that the checks before it stay valid. */
function write(given: Call, body: Row, password?: NewPassword, record?: User): Id {
  const call = { ...given, body };
  const { store, service } = call;
  if (record && password) checkMight(call, record);
  return store.transaction(() => {
    const saved = save(call, staffForm, body, record);
    // a repeated request after a lost response: letters and passwords have already been sent
    if (!record && !saved.isChanged) return saved.id;
    if (password) replacePassword(call, saved.id, password.hash);
    const stored = store.get(user, saved.id)!;
    if (isPresent(record?.status) && !isPresent(stored.status)) service.tell("personLeaves", call, stored);
    if (record && !isPresent(record.status) && isPresent(stored.status)) service.tell("personReturns", call, stored);
    const isSentAgain = stored.status === "invited" && record !== undefined && isMoved(record, stored.email);
    const invites = body.isInvite === true || isSentAgain;
    const invitation = invites ? inviteKnown(call, saved.id, record?.status) : undefined;
    store.beforeCommit(() => tellOf(call, saved.id, !record, { password, invitation }));
    return saved.id;
  });
}

/** Notifies the person and the company after the change. */
function tellOf(
  call: Call,
  id: Id,
  isNew: boolean,
  { password, invitation }: { password?: NewPassword | undefined; invitation?: string | undefined },
): void {
  const { store, service, tenant, body } = call;
  const written = store.get(user, id)!;
  announceUser(call, id);
  // former employees can be added too, for the record
  const isHere = !hasLeft(written.status) && !(written.dismissalDate && written.dismissalDate < dayOf(store, call.now));
  if (written.status !== "active") service.endSessions(tenant, id, "account");
  if (invitation) sendInvitation(call, written.email, invitation);
  else if (isHere && password && (!password.typed || body.sendChangePasswordEmail === true))
    sendPassword(call, written, {
      ...(!password.typed && { password: password.text }),
      ...(body.sendChangePasswordEmail === true && { link: restoreLink(call, id) }),
    });
  if (isNew && isHere) announceNewcomer(call, id);
}

async function create(call: Call) {
  const { person, store, now } = call;
  if (!person.can("users.module.write")) throw forbidden();
  const body = allowed(call);
  const roleId = body.roleId || settingOf(store, "users.defaultRoleId");
  if (!roleId) throw invalid({ roleId: "required" });
  const password = await readNewPassword(body.password);
  const id = write(call, { ...body, roleId, hireDate: body.hireDate || dayOf(store, now) }, password);
  return answerWritten(call, userKind, id);
}

/** Checks whether a generated password was sent to an address that turns out to be wrong, and was not changed since. */
const isSentAstray = ({ store }: Call, record: User, email: unknown): boolean =>
  record.status === "active" && isMoved(record, email) && (record.isTmpPassword || !hasSignedIn(store, record.id));

async function change(call: Call) {
  const id = call.params.id!;
  function read() {
    const record = existing(call, userKind, id);
    checkOffice(call, record);
    return { record, body: allowed(call, record) };
  }
  const first = read();
  if (Object.keys(first.body).length === 0) return answerWritten(call, userKind, id);
  const isDrawn = first.body.password !== undefined || isSentAstray(call, first.record, first.body.email);
  const password = isDrawn ? await readNewPassword(first.body.password) : undefined;
  // read again after waiting, since others may have changed the person
  const { record, body } = read();
  write(call, body, password, record);
  return answerWritten(call, userKind, id);
}

const removable: Resource<typeof user> = {
  ...userKind,
  write: "users.module.write",
  checkRemoval(call, record) {
    checkOffice(call, record);
    checkStays(call, record);
    checkMight(call, record);
  },
  afterwards: ({ service, tenant }, { id }) => service.endSessions(tenant, id, "account"),
};

const erase = (call: Call) =>
  call.store.transaction(() => {
    const known = call.store.get(user, call.params.id!);
    // must run before the deletion, which removes the person's tasks; if that is refused, this is undone too
    if (known) call.service.tell("personLeaves", call, known);
    return remove(call, removable);
  });

export const changes: Route[] = [
  signedIn("POST", "/users/common", withAliases(userWords, create)),
  signedIn("PATCH", "/users/common/:id", withAliases(userWords, change)),
  signedIn("DELETE", "/users/common/:id", erase),
  // records that stay simply lose their author
  lossesRoute("/users/common", removable, ({ store }, id) => ({ deleted: deletedWith(store, user.kind, [id]), left: [] })),
];
