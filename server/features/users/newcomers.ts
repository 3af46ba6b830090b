/*
 * Lists, creates, renews and withdraws invitations, which are stored as tokens with the address,
 * role and hire date in their payload. Reading, renewing and withdrawing start from
 * `visibleInvitations`, so the same rule decides what a user can see and change. Whether an
 * invitation is valid depends on its sender's present rights and is worked out at each use by
 * `expiryOf`, not stored. An invitation can therefore lapse without its token being changed.
 */
import type { Id } from "#common/api.ts";
import { role } from "#common/records/role.ts";
import { token, type Token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import { userRoute, type Call, type Route } from "../../engine/call.ts";
import { dayOf } from "../../engine/calendar.ts";
import { day } from "../../engine/clock.ts";
import { readField } from "../../engine/data/change.ts";
import { idempotent } from "../../engine/idempotent.ts";
import type { Store } from "../../engine/data/store.ts";
import { forbidden, invalidFields, notFound } from "../../engine/httpError.ts";
import { settingOf } from "../../engine/settings.ts";
import { invitationLink, invitationsTo, invite, isInvitationValid, type Invitation } from "./invitations.ts";
import { deleteToken } from "../../engine/tokens.ts";
import { userByEmail } from "./kind.ts";
import { sendInvitation } from "./emails.ts";
import { isRoleAbove, canAssignRole } from "./permissions.ts";

// Invitations of people who have no record yet. Whoever opens a link gets its role, so users see only invitations to roles that are not
// above their own.

type OpenInvitation = Token & { payload: Invitation };

/** Returns when an invitation expires. One whose sender could no longer send it counts as expired since its creation. */
const expiryOf = (store: Store, { payload, expiry, createdAt }: OpenInvitation) => (isInvitationValid(store, payload) ? expiry : createdAt);

function visibleInvitations({ store, person }: Call): OpenInvitation[] {
  if (!person.can("users.other.invite")) return [];
  // The id settles the order of invitations created at the same moment.
  const found = store.find(token, "type = 'invitation' AND payload ->> 'userId' IS NULL ORDER BY createdAt DESC, id") as OpenInvitation[];
  return found.filter(({ payload }) => !isRoleAbove(person, payload.roleId, store));
}

function invitationData({ store }: Call, invitations: OpenInvitation[]) {
  // The calculated expiry goes only into the response; the stored token keeps its own.
  const entries = invitations.map((one) => [one.id, { ...one, expiry: expiryOf(store, one) }]);
  return { token: Object.fromEntries(entries) as Record<Id, object> };
}

function requestedInvitation(call: Call): OpenInvitation {
  if (!call.person.can("users.other.invite")) throw forbidden();
  // Searching among the visible invitations makes one to a higher role indistinguishable from an
  // unknown id.
  const found = visibleInvitations(call).find(({ id }) => id === call.params.id);
  if (!found) throw notFound();
  return found;
}

/**
 * `property` is the name under which the request sends the role, `role_id` or `role`, so that the
 * error appears at the right field. Anything but a string counts as missing.
 */
function readRole({ store, person }: Call, property: string, sent: unknown): Id {
  const id = typeof sent === "string" ? sent.trim() : "";
  if (!id) throw invalidFields({ [property]: "required" });
  if (!store.get(role, id)) throw invalidFields({ [property]: "unknown" });
  if (!canAssignRole(person, id, store)) throw invalidFields({ [property]: "choice" });
  return id;
}

const readDay = (sent: unknown): string => readField("hireDate", { type: "day", required: true }, sent);

function readUnusedEmail({ store }: Call, sent: unknown): string {
  const email = readField("email", user.fields.email, sent);
  if (userByEmail(store, email)) throw invalidFields({ email: "taken" });
  return email;
}

function inviteNewcomer(call: Call) {
  const { service, tenant, store, person, now, body } = call;
  if (!person.can("users.other.invite")) throw forbidden();
  const email = readUnusedEmail(call, body.email);
  // An empty role takes the default from the settings. If there is none either, `readRole` reports
  // the field as required.
  const roleId = readRole(call, "role_id", body.role_id || settingOf(store, "users.defaultRoleId"));
  const hireDate = readDay(body.hireDate || dayOf(store, now));
  const existing = invitationsTo(store, email) as OpenInvitation[];
  const isValid = (invitation: OpenInvitation) => {
    const expiry = expiryOf(store, invitation);
    // Both sides are ISO times in UTC, which compare correctly as text. Null means no expiry. If
    // the sender lost the right to invite, the expiry is the time of creation, which has passed,
    // so the invitation does not block a new one.
    return expiry === null || expiry > now.toISOString();
  };
  if (existing.some(isValid)) throw invalidFields({ email: "taken" });
  // Reached only if none is valid. Deleting them first leaves the new invitation as the only one
  // for this address.
  for (const expired of existing) deleteToken(store, expired);
  const link = invite(service, tenant, { email, roleId, hireDate, invitedBy: person.id });
  sendInvitation(call, email, link);
  return { data: { link } };
}

/** The user who sends an invitation again becomes its sender. */
function inviteAgain(call: Call) {
  const { service, tenant, store, person, body } = call;
  const { id, token: text, payload } = requestedInvitation(call);
  // Somebody may have received a record with this address since the invitation was sent.
  readUnusedEmail(call, payload.email);
  // A stored role is checked again too: it may have been deleted, or the user who now becomes the
  // sender may not be allowed to assign it.
  const roleId = readRole(call, "role", body.role || payload.roleId);
  const hireDate = body.hireDate ? readDay(body.hireDate) : payload.hireDate;
  // The token's text stays the same, so links from earlier emails work again. The seven days start
  // anew.
  store.update(token, id, { payload: { ...payload, roleId, hireDate, invitedBy: person.id }, expiry: service.clock.in(7 * day) });
  sendInvitation(call, payload.email, invitationLink(service, tenant, text));
  // Read again after the update, so that the response shows the new role, sender and expiry.
  return { data: invitationData(call, [store.get(token, id) as OpenInvitation]), result: id };
}

function withdraw(call: Call) {
  const found = requestedInvitation(call);
  deleteToken(call.store, found);
  // The token is already deleted, so the response is built from the copy read before.
  return { data: invitationData(call, [found]), result: found.id };
}

export const newcomers: Route[] = [
  userRoute("GET", "/users/common/invite", (call) => {
    // `data` holds the invitations by id, while `result` lists the ids from newest to oldest.
    const found = visibleInvitations(call);
    return { data: invitationData(call, found), result: found.map(({ id }) => id), meta: { total: found.length } };
  }),
  userRoute("POST", "/users/common/invite", idempotent(inviteNewcomer)),
  userRoute("PATCH", "/users/common/invite/:id", idempotent(inviteAgain)),
  userRoute("DELETE", "/users/common/invite/:id", withdraw),
];
