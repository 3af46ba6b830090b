import type { Id } from "#common/api.ts";
import { group, groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import type { Call } from "../../engine/call.ts";
import { user } from "#common/records/user.ts";
import type { Context } from "../../engine/context.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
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

/** Adds the people of groups that a response contains: heads are public, and others are only added on request for readers of the group. */
function addPeople(response: ResponseBuilder, context: Context, ids: Id[], isComplete: boolean): void {
  const { person, store } = context;
  const complete = isComplete ? ids.filter((id) => canReadGroup(person, { id }, store)) : [];
  const rows = store.find(
    groupsMembers,
    `groupId IN (SELECT value FROM json_each(?)) AND (type = 'head' OR groupId IN (SELECT value FROM json_each(?))) ORDER BY _row`,
    JSON.stringify(ids),
    JSON.stringify(complete),
  );
  const members = new ResponseBuilder(context, { publicOnly: [user.kind] });
  members.add(store.kinds.get(groupsMembers.kind)!, rows);
  for (const [kind, records] of Object.entries(members.envelope(null).data)) response.data[kind] = { ...records, ...response.data[kind] };
  const byGroup = Map.groupBy(rows, ({ groupId }) => groupId);
  for (const id of ids) Object.assign(response.data.group![id]!, { members: (byGroup.get(id) ?? []).map((row) => row.id) });
}

/**
 * Adds the groups of people. Without permission, only groups whose heads lead the person are included, because supervisors are public. Pages
 * request the groups as "group_heads", which omits the other members, because there can be thousands.
 */
export const collectGroups: NonNullable<Kind["computedRelations"]>[string] = (response, context, people, relations) => {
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
  addPeople(response, context, ids, relations.includes("groups"));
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
