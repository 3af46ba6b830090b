import type { Id } from "#common/api.ts";
import { token } from "#common/records/token.ts";
import { user, type UserStatus } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import { day } from "../../engine/clock.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Service } from "../../engine/service.ts";
import type { Tenant } from "../../engine/tenants.ts";
import { personOf } from "../../engine/sessions.ts";
import { deleteToken, issueToken } from "../../engine/tokens.ts";
import { canAssignRole } from "./permissions.ts";

export type Invitation = {
  email: string;
  roleId: string | null;
  hireDate: string | null;
  invitedBy: string;
  /** The invited employee, if there is a record already. */
  userId?: string;
  /** The employee's status before the invitation. */
  former?: UserStatus;
};

/** Creates an invitation. Returns its link. */
export function invite(service: Service, tenant: Tenant, invitation: Invitation): string {
  const text = issueToken(tenant.store, "invitation", service.clock.in(7 * day), invitation);
  return invitationLink(service, tenant, text);
}

export const invitationLink = (service: Service, tenant: Tenant, token: string) =>
  `${service.webUrl(tenant)}/auth/registration?invite=${token}`;

/** Checks whether an invitation is valid: its sender must work here and still be able to invite people and assign its role. */
export function isInvitationValid(store: Store, { invitedBy, roleId }: Pick<Invitation, "invitedBy" | "roleId">): boolean {
  const sender = personOf(store, invitedBy);
  return sender !== undefined && sender.can("users.other.invite") && canAssignRole(sender, roleId, store);
}

const invitationsOf = (store: Store, userId: Id) => store.find(token, "type = 'invitation' AND payload ->> 'userId' = ?", userId);

/** Creates an invitation for an existing record, which replaces earlier ones. `status` is the employee's status before the invitation. */
export function inviteExisting({ service, tenant, store, person }: Call, userId: Id, status?: UserStatus): string {
  const former = status === "invited" ? formerStatus(store, userId) : status;
  const earlier = invitationsOf(store, userId);
  // a user who may not invite people can still correct the email address, but the invitation keeps its sender
  const invitedBy = person.can("users.other.invite") ? person.id : ((earlier.at(-1)?.payload as Invitation | undefined)?.invitedBy ?? "");
  for (const older of earlier) deleteToken(store, older);
  const { email, roleId, hireDate } = store.get(user, userId)!;
  return invite(service, tenant, { email, roleId, hireDate, invitedBy, userId, ...(former && { former }) });
}

/** Returns the status that a person gets back when their invitation is withdrawn. Dismissed people get no access: they become inactive. */
export function formerStatus(store: Store, userId: Id): UserStatus {
  const former = invitationsOf(store, userId).at(-1)?.payload.former;
  return former === "active" || former === "blocked" ? former : "inactive";
}

/** Returns the invitations to an email address whose owner has no record yet, including expired ones. */
export const invitationsTo = (store: Store, email: string) =>
  store
    .find(token, "type = 'invitation' AND payload ->> 'userId' IS NULL")
    .filter(({ payload }) => (payload as Invitation).email.toLowerCase() === email.toLowerCase());
