import type { Id } from "#common/api.ts";
import { token } from "#common/records/token.ts";
import { user, type UserStatus } from "#common/records/user.ts";
import { open, type Call, type OpenCall } from "../engine/call.ts";
import { day } from "../engine/clock.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { pick } from "../engine/data/kind.ts";
import type { Store } from "../engine/data/store.ts";
import type { Feature } from "../engine/feature.ts";
import { hashPassword, readPassword, storePassword } from "../engine/passwords.ts";
import { invalid, Refusal } from "../engine/refusal.ts";
import type { Service } from "../engine/service.ts";
import type { Tenant } from "../engine/tenants.ts";
import { startSession } from "./auth.ts";
import { findToken, issueToken, dropToken } from "./tokens.ts";
import { announceUser, userByEmail } from "./users/kind.ts";
import { announceNewcomer } from "./users/news.ts";

export type Invitation = {
  email: string;
  roleId: string | null;
  hireDate: string | null;
  invitedBy: string;
  /** The employee for whom it was made, when there is a record already, and what they were until then. */
  userId?: string;
  former?: UserStatus;
};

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

/** Makes an invitation and tells its link. */
export function invite(service: Service, tenant: Tenant, invitation: Invitation): string {
  const text = issueToken(tenant.store, "invitation", service.clock.in(7 * day), invitation);
  return invitationLink(service, tenant, text);
}

export const invitationLink = (service: Service, tenant: Tenant, token: string) =>
  `${service.webAddress(tenant)}/auth/registration?invite=${token}`;

const heldBy = (store: Store, userId: Id) => store.find(token, "type = 'invitation' AND payload ->> 'userId' = ?", userId);

/** Makes an invitation for somebody with a record, who was something else before it. Only the newest one counts. */
export function inviteKnown({ service, tenant, store, person }: Call, userId: Id, status?: UserStatus): string {
  const former = status === "invited" ? formerStatus(store, userId) : status;
  for (const older of heldBy(store, userId)) dropToken(store, older);
  const { email, roleId, hireDate } = store.get(user, userId)!;
  return invite(service, tenant, { email, roleId, hireDate, invitedBy: person.id, userId, ...(former && { former }) });
}

/** What somebody is again when the invitation is taken back. Whoever had left stays away. */
export function formerStatus(store: Store, userId: Id): UserStatus {
  const former = heldBy(store, userId).at(-1)?.payload.former;
  return former === "active" || former === "blocked" ? former : "inactive";
}

/** The invitations of somebody who has no record yet, also those that have run out. */
export const invitationsTo = (store: Store, email: string) =>
  store
    .find(token, "type = 'invitation' AND payload ->> 'userId' IS NULL")
    .filter(({ payload }) => (payload as Invitation).email.toLowerCase() === email.toLowerCase());

/** An invitation that counts. Where there is a record, it is for whom the record says, and only as long as they are invited. */
function invitationOf({ store, service }: OpenCall, text: string) {
  const found = findToken(store, "invitation", text, service.clock.now());
  const invitation = found?.payload as Invitation | undefined;
  const invited = invitation?.userId ? store.get(user, invitation.userId) : undefined;
  if (!found || !invitation || (invitation.userId && invited?.status !== "invited")) throw new Refusal(400, refused);
  return { found, invitation: { ...invitation, email: invited?.email ?? invitation.email } };
}

async function register(call: OpenCall) {
  const { store, query, body } = call;
  const text = query.text("invite") ?? "";
  invitationOf(call, text);
  const hash = await hashPassword(readPassword(body.password, 3));

  // Looked up again after the wait: two registrations at once must not both use it.
  const { found, invitation } = invitationOf(call, text);
  const { email, roleId, hireDate, userId } = invitation;
  const holder = userByEmail(store, email);
  if (holder && holder.id !== userId) throw invalid({ email: known });
  const values = {
    ...pick(body, ["firstName", "lastName"]),
    // what the record says by now stays
    ...(!userId && { email, roleId, hireDate }),
    status: "active",
    isTmpPassword: false,
  };
  const change = readChange(store, user, values, userId);
  const id = store.transaction(() => {
    dropToken(store, found);
    const written = writeChange(store, user, change, userId);
    storePassword(store, written, hash);
    return written;
  });
  announceUser(call, id);
  if (!userId) announceNewcomer(call, id);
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
