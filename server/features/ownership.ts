/*
 * Shows who owns the company and lets the owner hand this over to another active user. Ownership
 * is not a field of its own: the owner is the user whose role contains the "owner" permission, so
 * a transfer is an exchange of roles. `transferOwnership` validates the request, changes both
 * users in one transaction, informs open pages and answers through `ownerResponse`, which also
 * serves the plain request for the owner.
 */
import type { Id } from "#common/api.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { textOf } from "#common/values.ts";
import { userRoute, type Call } from "../engine/call.ts";
import type { Context } from "../engine/context.ts";
import type { Kind } from "../engine/data/kind.ts";
import { load } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Store } from "../engine/data/store.ts";
import type { Feature } from "../engine/feature.ts";
import { forbidden, invalidFields, notFound } from "../engine/httpError.ts";
import { personOf } from "../engine/sessions.ts";
import { broadcastUser, userKind } from "./users/public.ts";

/** Everybody may see who the owner is, with the role. */
const ownerKind: Kind<typeof user> = { ...userKind, included: ["role"] };

/**
 * `role.permissions` holds a JSON array, which `json_each` turns into rows to compare.
 */
const isOwnerRoleSql = "EXISTS (SELECT 1 FROM json_each(role.permissions) AS held WHERE held.value = 'owner')";

export const ownerOf = (store: Store) =>
  store.first<{ id: Id; roleId: Id }>(`SELECT user.id, user.roleId FROM user JOIN role ON role.id = user.roleId WHERE ${isOwnerRoleSql}`);

function ownerResponse(context: Context) {
  // The owner is looked up anew, so after a transfer the response shows the new one.
  const owner = ownerOf(context.store);
  if (!owner) throw notFound();
  const response = new ResponseBuilder(context);
  response.add(ownerKind, load(context, ownerKind, [owner.id]));
  return response.envelope(owner.id);
}

function transferOwnership(call: Call) {
  const { store, person, params, body } = call;
  if (!person.isOwner) throw forbidden();
  // The id in the path must be the sender's own, since only the present owner can give the role
  // away.
  if (params.id !== person.id) throw notFound();
  const newOwner = store.get(user, textOf(body.ownerId));
  // An unknown id fails here too, as its status is undefined.
  if (newOwner?.status !== "active" || newOwner.id === person.id) throw invalidFields({ ownerId: "choice" });
  const newRole = store.get(role, textOf(body.roleId));
  // The previous owner's new role must not contain "owner", or there would be two owners.
  if (!newRole || newRole.permissions.includes("owner")) throw invalidFields({ roleId: "choice" });

  store.transaction(() => {
    // owners cannot be dismissed, so a planned dismissal is cancelled
    const noDismissal = { dismissalDate: null, dismissalType: null, dismissalComment: null };
    // The new owner's role is read from the previous owner's row, so this must come before the
    // next update. In reverse order both would get `newRole` and nobody would own the company.
    store.update(user, newOwner.id, { ...noDismissal, roleId: store.get(user, person.id)!.roleId });
    store.update(user, person.id, { roleId: newRole.id });
  });
  // the open pages of both users reload their permissions
  for (const id of [newOwner.id, person.id]) broadcastUser(call, id);
  // the response contains what the previous owner can see with the new role
  const previousOwner = personOf(store, person.id)!;
  return ownerResponse({ ...call, person: previousOwner });
}

/** Shows and transfers the ownership of the company. */
export const ownership: Feature = {
  routes: [userRoute("GET", "/users/owner", ownerResponse), userRoute("PATCH", "/users/owner/:id", transferOwnership)],
};
