import { user, type User } from "#common/records/user.ts";
import type { OpenCall } from "../engine/call.ts";
import { fold } from "../engine/data/fold.ts";
import { pick, type Kind } from "../engine/data/kind.ts";
import type { Store } from "../engine/data/store.ts";
import type { Feature } from "../engine/feature.ts";
import type { Person } from "../engine/person.ts";

/** What everybody sees of a colleague: enough for a card with a name and a face. */
const card = ["id", "firstName", "middleName", "lastName", "avatar", "status", "positionId", "readonly"];

const mayRead = (person: Person, id: unknown) => person.id === id || person.may("users.module.read");

export const userKind: Kind = {
  record: user,
  read: (person, { id }) => mayRead(person, id),
  derive: ({ id }, person) => ({ readonly: !mayRead(person, id) }),
  reduce: (record) => pick(record, card),
  indexes: [["email"]],
};

export function userByEmail(store: Store, email: string): User | undefined {
  const wanted = email.trim().toLowerCase();
  return store.find(user, "email_key = ?", fold(wanted)).find((found) => found.email.toLowerCase() === wanted);
}

/** Tells the pages of those who may read the employee, the person's own other ones among them. */
export function announceUser({ service, tenant, page }: OpenCall, id: string): void {
  service.events.send(tenant, "users:common.update", { data: { id } }, (person) => mayRead(person, id), page);
}

export const users: Feature = { kinds: [userKind] };
