import type { Id } from "#common/api.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { textOf } from "#common/values.ts";
import { signedIn, type Call } from "../engine/call.ts";
import type { Context } from "../engine/context.ts";
import type { Kind } from "../engine/data/kind.ts";
import { load } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/reply.ts";
import type { Store } from "../engine/data/store.ts";
import type { Feature } from "../engine/feature.ts";
import { forbidden, invalid, notFound } from "../engine/refusal.ts";
import { personOf } from "../engine/sessions.ts";
import { announceUser, userKind } from "./users/public.ts";

/** Everybody may see who the owner is, and their role. */
const { roleId: _, ...properties } = userKind.properties!;
const ownerKind: Kind<typeof user> = { ...userKind, properties, brings: ["role"] };

const isOwnersRole = "EXISTS (SELECT 1 FROM json_each(role.permissions) AS held WHERE held.value = 'owner')";

export const ownerOf = (store: Store) =>
  store.first<{ id: Id; roleId: Id }>(`SELECT user.id, user.roleId FROM user JOIN role ON role.id = user.roleId WHERE ${isOwnersRole}`);

function answerOwner(context: Context) {
  const owner = ownerOf(context.store);
  if (!owner) throw notFound();
  const reply = new ResponseBuilder(context);
  reply.add(ownerKind, load(context, ownerKind, [owner.id]));
  return reply.envelope(owner.id);
}

function reassignOwned(call: Call) {
  const { store, person, params, body } = call;
  if (!person.isOwner) throw forbidden();
  if (params.id !== person.id) throw notFound();
  const heir = store.get(user, textOf(body.ownerId));
  if (heir?.status !== "active" || heir.id === person.id) throw invalid({ ownerId: "choice" });
  const kept = store.get(role, textOf(body.roleId));
  if (!kept || kept.permissions.includes("owner")) throw invalid({ roleId: "choice" });

  store.transaction(() => {
    // the owner cannot be leaving
    const staying = { dismissalDate: null, dismissalType: null, dismissalComment: null };
    store.update(user, heir.id, { ...staying, roleId: store.get(user, person.id)!.roleId });
    store.update(user, person.id, { roleId: kept.id });
  });
  // their open pages reload their permissions
  for (const id of [heir.id, person.id]) announceUser(call, id);
  return answerOwner({ ...call, person: personOf(store, person.id)! });
}

/** Shows and transfers the ownership of the company. */
export const ownership: Feature = {
  routes: [signedIn("GET", "/users/owner", answerOwner), signedIn("PATCH", "/users/owner/:id", reassignOwned)],
};
