import type { Id } from "#common/api.ts";
import type { Group, GroupMemberRole } from "#common/records/group.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";

// Groups are visible to their members and to people with permission.

/** Returns a user's groups with the role in each. */
export const groupsOf = (store: Store, userId: Id): ReadonlyMap<Id, GroupMemberRole> =>
  store.remember(`groups of ${userId}`, () => {
    const memberships = store.all<{ groupId: Id; type: GroupMemberRole }>(
      "SELECT groupId, type FROM groupsMembers WHERE userId = ? ORDER BY _row",
      userId,
    );
    return new Map(memberships.map(({ groupId, type }) => [groupId, type]));
  });

/** Returns the other heads of all groups of a user. */
export const headsOf = (store: Store, userId: Id): Id[] =>
  store
    .all<{ userId: Id }>(
      `SELECT head.userId FROM groupsMembers AS own JOIN groupsMembers AS head USING (groupId)
       WHERE own.userId = ? AND head.type = 'head' AND head.userId <> own.userId GROUP BY head.userId ORDER BY min(own._row), min(head._row)`,
      userId,
    )
    .map((head) => head.userId);

/** Selects the groups that the user can read. */
export const readableGroups = ({ person }: Pick<Context, "person">): Sql =>
  person.can("groups.module.read")
    ? { sql: 'SELECT id FROM "group"', values: [] }
    : { sql: "SELECT own.groupId FROM groupsMembers AS own WHERE own.userId = ?", values: [person.id] };

/** Checks whether the user can read a group or, without an id, lists of groups. Everybody has a list of their own groups. */
export const canReadGroup = (person: Person, { id }: Partial<Group>, store: Store): boolean =>
  person.can("groups.module.read") || id === undefined || groupsOf(store, person.id).has(id);

const isHead = (person: Person, id: Id | undefined, store: Store) => !!id && groupsOf(store, person.id).get(id) === "head";

/** Checks whether the user can add members. */
export const canAddPeople = (person: Person, { id }: Partial<Group>, store: Store): boolean =>
  person.can("groups.information.assign") || isHead(person, id, store);

/** Checks whether the user can publish on the wall and delete posts of others. */
export const managesWall = (person: Person, id: Id, store: Store): boolean =>
  isHead(person, id, store) || (person.can("groups.posts.manage") && canReadGroup(person, { id }, store));
