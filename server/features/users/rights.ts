import { candidateParts } from "#common/permissions/candidateParts.ts";
import { mayRead, mayWrite, writeKeys, type Part } from "#common/permissions/parts.ts";
import { outranks } from "#common/permissions/roles.ts";
import { userParts } from "#common/permissions/userParts.ts";
import { hasLeft, type User } from "#common/records/user.ts";
import type { Kind, Right } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";

/** The office in which somebody works. */
export const officeOf = (store: Store, id: string) =>
  store.remember(
    `office of ${id}`,
    () => store.first<{ locationId: string | null }>("SELECT locationId FROM user WHERE id = ?", id)?.locationId,
  );

/** Whether an office is another one than that in which somebody works. */
const isElsewhere = (person: Person, locationId: unknown, store: Store) => !!locationId && locationId !== officeOf(store, person.id);

/** Who may put people into an office, and change those who work there. */
export const mayChangeIn = (person: Person, locationId: unknown, store: Store) =>
  person.may("users.location.other.write") || !isElsewhere(person, locationId, store);

/** Who keeps records of one office alone, and would get those of another one by moving there. */
export const isBoundToOffice = (person: Person): boolean =>
  (!person.may("users.location.other.write") && person.mayAny(writeKeys(userParts))) ||
  (!person.may("candidates.location.other.write") && person.mayAny(writeKeys(candidateParts)));

/** Whose whole record somebody sees. Everybody else is known by name. */
export function mayReadUser(person: Person, { id, locationId, status }: Partial<User>, store: Store): boolean {
  if (person.id === id) return true;
  if (!person.may("users.module.read") || (hasLeft(status) && !person.may("users.information.dismissed.other.read"))) return false;
  if (person.may("users.location.other.read")) return true;
  // without an id the question is about all people at once, and some of them work elsewhere
  return id !== undefined && !isElsewhere(person, locationId, store);
}

/** Who may change anything at all of somebody's record. What that is, a right to each part of it tells. */
export const mayChangeUser = (person: Person, record: Partial<User>, store: Store): boolean =>
  person.id === record.id || (mayReadUser(person, record, store) && mayChangeIn(person, record.locationId, store));

/** The rights to the members of people's records, as a table of parts gives them. */
export const membersOf = (parts: readonly Part[]): NonNullable<Kind["members"]> =>
  Object.fromEntries(
    parts.flatMap((part) => {
      const by =
        (may: typeof mayRead): Right =>
        (person, { id }) =>
          may(part, person.id === id, (keys) => person.mayAny(keys));
      const rights = { read: by(mayRead), write: by(mayWrite) };
      return part.members.map((member) => [member, rights]);
    }),
  );

/** Whether a role holds one of the keys to everything, so that not everybody may give it or take it away. */
export const isRoleOf = (key: "all" | "owner", store: Store, id: unknown): boolean =>
  store
    .remember(`roles with "${key}"`, () =>
      store
        .all<{ id: string }>("SELECT role.id FROM role, json_each(permissions) AS held WHERE held.value = ?", key)
        .map((role) => role.id),
    )
    .includes(id as string);

/** Whether the holders of a role can do everything, and somebody cannot. */
export const isRoleAbove = (person: Person, roleId: unknown, store: Store) =>
  outranks(
    (["all", "owner"] as const).filter((key) => isRoleOf(key, store, roleId)),
    person.permissions,
  );

/** The owner's role changes hands in another way, and only who holds all keys gives and takes all of them. */
export const mayGive = (person: Person, roleId: unknown, store: Store) =>
  !isRoleOf("owner", store, roleId) && !isRoleAbove(person, roleId, store);

const members = membersOf(userParts);
type Rule = Exclude<Right, string | undefined>;
const [readRole, writeRole, writeStatus, writeCandidate] = [
  members.roleId!.read,
  members.roleId!.write,
  members.status!.write,
  members.candidateId!.write,
] as Rule[];

/** Whoever may add people names them, too. */
const orNew = (member: string) => {
  const { read, write } = members[member]!;
  const may: Rule = (person, record, store) => (!record.id && person.may("users.module.write")) || (write as Rule)(person, record, store);
  return [member, { read, write: may }];
};

export const userMembers = {
  ...members,
  ...Object.fromEntries(["firstName", "lastName", "middleName", "email"].map(orNew)),
  roleId: {
    // the owner's is no secret
    read: (person: Person, record: Partial<User>, store: Store) =>
      readRole!(person, record, store) || isRoleOf("owner", store, record.roleId),
    write: (person: Person, record: Partial<User>, store: Store) =>
      writeRole!(person, record, store) && (!record.id || mayGive(person, record.roleId, store)),
  },
  // only who knows of candidates says which of them somebody was
  candidateId: {
    ...members.candidateId,
    write: (person: Person, record: Partial<User>, store: Store) =>
      person.may("candidates.information.main.read") && writeCandidate!(person, record, store),
  },
  status: {
    ...members.status,
    write: (person: Person, record: Partial<User>, store: Store) =>
      writeStatus!(person, record, store) && !(record.id && isRoleOf("owner", store, record.roleId)),
  },
} satisfies Kind["members"];
