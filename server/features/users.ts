import { user, type User } from "#common/records/user.ts";
import type { Call, OpenCall } from "../engine/call.ts";
import { fold } from "../engine/data/fold.ts";
import { pick, type Kind } from "../engine/data/kind.ts";
import type { Store } from "../engine/data/store.ts";
import type { Feature } from "../engine/feature.ts";

/** What everybody sees of a colleague: enough for a card with a name and a face. */
const card = ["id", "firstName", "middleName", "lastName", "avatar", "status", "positionId"];

export const userKind: Kind = {
  record: user,
  show: (record, person) =>
    person.id === record.id || person.may("users.module.read") ? { ...record, readonly: false } : { ...pick(record, card), readonly: true },
  indexes: [["email_key"]],
};

export function userByEmail(store: Store, email: string): User | undefined {
  const wanted = email.trim().toLowerCase();
  return store.find(user, "email_key = ?", fold(wanted)).find((found) => found.email.toLowerCase() === wanted);
}

/** Tells the pages of those who may read the employee, and the person's own other ones. */
export function announceUser({ service, tenant, page }: OpenCall | Call, id: string): void {
  service.events.send(
    tenant,
    "users:common.update",
    { data: { id } },
    (person) => person.id === id || person.may("users.module.read"),
    page,
  );
}

export const users: Feature = { kinds: [userKind] };
