import type { Id } from "#common/api.ts";
import type { Group, GroupMemberRole } from "#common/records/group.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";

// Groups are open to their own people, and to the holders of keys all of them are.

/** The groups of somebody, with what they are there. */
export const groupsOf = (store: Store, userId: Id): ReadonlyMap<Id, GroupMemberRole> =>
  store.remember(`groups of ${userId}`, () => {
    const held = store.all<{ groupId: Id; type: GroupMemberRole }>(
      "SELECT groupId, type FROM groupsMembers WHERE userId = ? ORDER BY _row",
      userId,
    );
    return new Map(held.map(({ groupId, type }) => [groupId, type]));
  });

/** The other heads of all groups in which somebody is, each once. */
export const headsOf = (store: Store, userId: Id): Id[] =>
  store
    .all<{ userId: Id }>(
      `SELECT head.userId FROM groupsMembers AS own JOIN groupsMembers AS head USING (groupId)
       WHERE own.userId = ? AND head.type = 'head' AND head.userId <> own.userId GROUP BY head.userId ORDER BY min(own._row), min(head._row)`,
      userId,
    )
    .map((head) => head.userId);

/** Selects the ids of all groups that somebody may read. */
export const readableGroups = ({ person }: Pick<Context, "person">): Sql =>
  person.can("groups.module.read")
    ? { sql: 'SELECT id FROM "group"', values: [] }
    : { sql: "SELECT own.groupId FROM groupsMembers AS own WHERE own.userId = ?", values: [person.id] };

/** Lists are open to everybody: they hold one's own groups. */
export const canReadGroup = (person: Person, { id }: Partial<Group>, store: Store): boolean =>
  person.can("groups.module.read") || id === undefined || groupsOf(store, person.id).has(id);

const isHead = (person: Person, id: Id | undefined, store: Store) => !!id && groupsOf(store, person.id).get(id) === "head";

/** Who may take people into a group. */
export const canAddPeople = (person: Person, { id }: Partial<Group>, store: Store): boolean =>
  person.can("groups.information.assign") || isHead(person, id, store);

/** Who may write on a group's wall, and do away with what others have written there. */
export const managesWall = (person: Person, id: Id, store: Store): boolean =>
  isHead(person, id, store) || (person.can("groups.posts.manage") && canReadGroup(person, { id }, store));
