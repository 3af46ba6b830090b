/*
 * Lets an invited person see their invitation and register with it, which ends in a signed-in
 * session. Both routes go through `invitationOf`, which finds the token and checks it against the
 * present state of the employee's record. Registration runs that check before and after hashing
 * the password, then uses up the token and writes the user in one transaction. An invitation may
 * belong to a record that exists already, in which case this is activated instead of creating a
 * new one.
 */
import { user } from "#common/records/user.ts";
import { publicRoute, type OpenCall } from "../engine/call.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { pick } from "../engine/data/kind.ts";
import type { Feature } from "../engine/feature.ts";
import { hashPassword, readPassword, storePassword } from "../engine/passwords.ts";
import { invalidFields, HttpError } from "../engine/httpError.ts";
import { startSession } from "./auth/public.ts";
import { adoptChats } from "./messages/public.ts";
import { deleteToken, findToken } from "../engine/tokens.ts";
import { welcomeNewcomer, broadcastUser, isInvitationValid, type Invitation, userByEmail } from "./users/public.ts";

const invalidInvitation = {
  en: "This invitation is not valid any more. Please ask for a new one.",
  ua: "Це запрошення вже недійсне. Попросіть нове.",
  ru: "Это приглашение уже недействительно. Попросите новое.",
};
const accountExists = {
  en: "Somebody with this email has an account already. Please sign in.",
  ua: "Акаунт із цією електронною поштою вже є. Увійдіть.",
  ru: "Аккаунт с этой электронной почтой уже есть. Войдите.",
};

/** Returns a valid invitation. If the employee has a record already, its email address and role apply. */
function invitationOf({ store, service }: OpenCall, text: string) {
  // The kind "invitation" is part of the lookup, so a token issued for another purpose, such as
  // restoring a password, is not accepted here.
  const storedToken = findToken(store, "invitation", text, service.clock.now());
  if (!storedToken) throw new HttpError(400, invalidInvitation);
  // A copy, because the email address and role may be replaced below and the payload of the stored
  // token should stay as it was.
  const invitation = { ...storedToken.payload } as Invitation;
  if (invitation.userId) {
    const existing = store.get(user, invitation.userId);
    // Refuses employees who are active already, and also a record that no longer exists, since
    // `undefined` differs from "invited" too.
    if (existing?.status !== "invited") throw new HttpError(400, invalidInvitation);
    invitation.email = existing.email;
    invitation.roleId = existing.roleId ?? invitation.roleId;
  }
  if (!isInvitationValid(store, invitation)) throw new HttpError(400, invalidInvitation);
  return { storedToken, invitation };
}

const minPasswordLength = 3;

async function register(call: OpenCall) {
  const { store, query, body } = call;
  const invitationToken = query.text("invite") ?? "";
  // The result is dropped on purpose: this call just refuses an invalid invitation before time is
  // spent on hashing.
  invitationOf(call, invitationToken);
  const hash = await hashPassword(readPassword(body.password, minPasswordLength));

  // Checked again after hashing, because another request may have used the invitation meanwhile.
  const { storedToken, invitation } = invitationOf(call, invitationToken);
  const { email, roleId, hireDate, userId } = invitation;
  const existingUser = userByEmail(store, email);
  // The address may belong to the invited record itself, where `userId` matches. For an invitation
  // without a record, `userId` is undefined, so any account with this address is a conflict.
  if (existingUser && existingUser.id !== userId) throw invalidFields({ email: accountExists });
  const values = {
    ...pick(body, ["firstName", "lastName"]),
    // An employee who has a record already keeps its email address, role and hire date.
    ...(!userId && { email, roleId, hireDate }),
    status: "active",
    isTmpPassword: false,
  };
  // Reads the form before the transaction, so that invalid input throws while the token still
  // exists and the person can try again.
  const change = readChange(store, user, values, userId);
  // There is no `await` between the second check and the deletion of the token, so no other
  // request of this process can come between them. If a write fails, the transaction also brings
  // the token back.
  const id = store.transaction(() => {
    deleteToken(store, storedToken);
    const newId = writeChange(store, user, change, userId);
    storePassword(store, newId, hash);
    if (!userId) adoptChats(store, { type: "users", id: newId, address: email });
    broadcastUser(call, newId);
    if (!userId) welcomeNewcomer(call, newId);
    return newId;
  });
  return startSession(call, id, body.rememberMe === true);
}

export const invitations: Feature = {
  routes: [
    publicRoute("GET", "/auth/invite/:token", (call) => {
      const { storedToken, invitation } = invitationOf(call, call.params.token!);
      // Visitors need no session for this route, so of the payload it returns just the email
      // address and not the role or hire date.
      return { data: { id: storedToken.id, token: storedToken.token, payload: { email: invitation.email } } };
    }),
    publicRoute("POST", "/auth/registration", register),
  ],
};
