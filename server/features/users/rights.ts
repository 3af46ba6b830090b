import { mayRead, mayWrite, type Part } from "#common/permissions/parts.ts";
import { userParts } from "#common/permissions/userParts.ts";
import type { Kind, Right } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import type { Person } from "../../engine/person.ts";

/** The office in which somebody works. */
export const officeOf = (store: Store, id: string) =>
  store.remember(
    `office of ${id}`,
    () => store.first<{ locationId: string | null }>("SELECT locationId FROM user WHERE id = ?", id)?.locationId,
  );

/** Whose whole record somebody sees. Everybody else is known by name. */
export function mayReadUser(person: Person, { id, locationId, status }: Row, store: Store): boolean {
  if (person.id === id) return true;
  if (!person.may("users.module.read") || (status === "archived" && !person.may("users.information.dismissed.other.read"))) return false;
  if (person.may("users.location.other.read")) return true;
  // without an id the question is about all people at once, and some of them work elsewhere
  return id !== undefined && (!locationId || locationId === officeOf(store, person.id));
}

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

const holdsOwnersRole = (store: Store, id: unknown) =>
  store
    .remember("roles of the owner", () =>
      store
        .all<{ id: string }>("SELECT role.id FROM role, json_each(permissions) AS held WHERE held.value = 'owner'")
        .map((role) => role.id),
    )
    .includes(id as string);

const members = membersOf(userParts);
const readRole = members.roleId!.read as Exclude<Right, string | undefined>;

export const userMembers = {
  ...members,
  // whose company it is is no secret, and menus and forms go by it
  roleId: {
    ...members.roleId,
    read: (person: Person, record: Row, store: Store) => readRole(person, record, store) || holdsOwnersRole(store, record.roleId),
  },
};
