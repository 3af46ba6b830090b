import type { Id } from "#common/api.ts";
import { group, groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import type { Call } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";
import type { Filter } from "../../engine/filters.ts";
import { listResponse, getVisible } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { isPresentSql } from "../users/public.ts";
import { canReadGroup } from "./permissions.ts";

/** `isLed` is 1 if the group has another member as its head. */
type Membership = { userId: Id; groupId: Id; isLed: number };

/** Returns active members with a role, paginated. */
export const listPeople = (type: GroupMemberRole, kind: Resource<typeof group>) => (call: Call) => {
  const groupId = getVisible(call, kind, call.params.id!).id;
  const rows = call.store.kinds.get(groupsMembers.kind) as Kind<typeof groupsMembers>;
  return listResponse(call, {
    ...rows,
    publicOnly: ["user"],
    sorts: { createdAt: ["createdAt"] },
    restrict: () => ({ sql: `groupId = ? AND type = ? AND ${isPresentSql("userId")}`, values: [groupId, type] }),
  });
};

/** Adds the heads of groups, without their members. */
export const collectHeads: NonNullable<Kind["computedRelations"]>[string] = (response, context, ids) => {
  const heads = new Map(ids.map((id) => [id, response.data.group![id]!.heads as Id[]]));
  const rows = context.store.kinds.get(groupsMembers.kind)!;
  response.add(rows, load(context, rows, [...heads.values()].flat()));
  return heads;
};

/** Adds the groups of people. Without permission, only groups whose heads lead the person are included, because supervisors are public. */
export const collectGroups: NonNullable<Kind["computedRelations"]>[string] = (response, context, people) => {
  const { person, store } = context;
  const canReadAll = person.can("users.information.groups.other.read");
  const memberships = store
    .all<Membership>(
      `SELECT userId, groupId, EXISTS (
         SELECT 1 FROM groupsMembers AS head WHERE head.groupId = own.groupId AND head.type = 'head' AND head.userId <> own.userId
       ) AS isLed
       FROM groupsMembers AS own JOIN "group" ON "group".id = groupId
       WHERE userId IN (SELECT value FROM json_each(?)) ORDER BY "group".name_key, own._row`,
      JSON.stringify(people),
    )
    .filter(({ userId, isLed }) => canReadAll || userId === person.id || isLed);
  const kind = store.kinds.get(group.kind)!;
  const ids = [...new Set(memberships.map(({ groupId }) => groupId))];
  response.add(kind, load(context, kind, ids));
  collectHeads(response, context, ids);
  const groups = Map.groupBy(memberships, ({ userId }) => userId);
  return new Map(people.map((id) => [id, (groups.get(id) ?? []).map(({ groupId }) => groupId)]));
};

/** Filter for people outside a group. Requires permission to read it. */
export const outside: Filter = {
  of: [],
  where: ([id], { person, store }) =>
    canReadGroup(person, { id }, store)
      ? { sql: "user.id NOT IN (SELECT userId FROM groupsMembers WHERE groupId = ?)", values: [id!] }
      : undefined,
};
