import { user } from "#common/records/user.ts";
import { open, type OpenCall } from "../engine/call.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { pick } from "../engine/data/kind.ts";
import type { Feature } from "../engine/feature.ts";
import { hashPassword, readPassword, storePassword } from "../engine/passwords.ts";
import { invalid, HttpError } from "../engine/refusal.ts";
import { startSession } from "./auth/public.ts";
import { adoptChats } from "./messages/public.ts";
import { dropToken, findToken } from "../engine/tokens.ts";
import { announceNewcomer, announceUser, isStanding, type Invitation, userByEmail } from "./users/public.ts";

const refused = {
  en: "This invitation is not valid any more. Please ask for a new one.",
  ua: "Це запрошення вже недійсне. Попросіть нове.",
  ru: "Это приглашение уже недействительно. Попросите новое.",
};
const known = {
  en: "Somebody with this email has an account already. Please sign in.",
  ua: "Акаунт із цією електронною поштою вже є. Увійдіть.",
  ru: "Аккаунт с этой электронной почтой уже есть. Войдите.",
};

/** Returns a valid invitation. If the employee exists, their current record applies, as long as they are invited. */
function invitationOf({ store, service }: OpenCall, text: string) {
  const found = findToken(store, "invitation", text, service.clock.now());
  const invitation = found?.payload as Invitation | undefined;
  const invited = invitation?.userId ? store.get(user, invitation.userId) : undefined;
  if (!found || !invitation || (invitation.userId && invited?.status !== "invited")) throw new HttpError(400, refused);
  if (!isStanding(store, { ...invitation, roleId: invited?.roleId ?? invitation.roleId })) throw new HttpError(400, refused);
  return { found, invitation: { ...invitation, email: invited?.email ?? invitation.email } };
}

async function register(call: OpenCall) {
  const { store, query, body } = call;
  const text = query.text("invite") ?? "";
  invitationOf(call, text);
  const hash = await hashPassword(readPassword(body.password, 3));

  // Read again after hashing, so that it cannot be used twice.
  const { found, invitation } = invitationOf(call, text);
  const { email, roleId, hireDate, userId } = invitation;
  const holder = userByEmail(store, email);
  if (holder && holder.id !== userId) throw invalid({ email: known });
  const values = {
    ...pick(body, ["firstName", "lastName"]),
    // Values of an existing record are kept.
    ...(!userId && { email, roleId, hireDate }),
    status: "active",
    isTmpPassword: false,
  };
  const change = readChange(store, user, values, userId);
  const id = store.transaction(() => {
    dropToken(store, found);
    const written = writeChange(store, user, change, userId);
    storePassword(store, written, hash);
    if (!userId) adoptChats(store, { type: "users", id: written, address: email });
    announceUser(call, written);
    if (!userId) announceNewcomer(call, written);
    return written;
  });
  return startSession(call, id, body.rememberMe === true);
}

export const invitations: Feature = {
  routes: [
    open("GET", "/auth/invite/:token", (call) => {
      const { found, invitation } = invitationOf(call, call.params.token!);
      return { data: { id: found.id, token: found.token, payload: { email: invitation.email } } };
    }),
    open("POST", "/auth/registration", register),
  ],
};
