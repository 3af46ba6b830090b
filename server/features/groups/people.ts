import type { Id } from "#common/api.ts";
import { group, groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import type { Call } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";
import type { Filter } from "../../engine/filters.ts";
import { answerList, existing } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { isPresent } from "../users/public.ts";
import { canReadGroup } from "./permissions.ts";

type Held = { userId: Id; groupId: Id; isLed: number };

/** Those who work here and are in a group as this or that, page by page: there may be thousands. */
export const listPeople = (type: GroupMemberRole, kind: Resource<typeof group>) => (call: Call) => {
  const groupId = existing(call, kind, call.params.id!).id;
  const rows = call.store.kinds.get(groupsMembers.kind) as Kind<typeof groupsMembers>;
  return answerList(call, {
    ...rows,
    inPart: ["user"],
    sorts: { createdAt: ["createdAt"] },
    narrow: () => ({ sql: `groupId = ? AND type = ? AND ${isPresent("userId")}`, values: [groupId, type] }),
  });
};

/** Those who lead groups, whose places these name already, without the thousands who may be in them. */
export const collectHeads: NonNullable<Kind["gathers"]>[string] = (reply, context, ids) => {
  const heads = new Map(ids.map((id) => [id, reply.data.group![id]!.heads as Id[]]));
  const rows = context.store.kinds.get(groupsMembers.kind)!;
  reply.add(rows, load(context, rows, [...heads.values()].flat()));
  return heads;
};

/**
 * The groups in which people are. Who may not know of somebody's groups still learns of those whose heads lead that person:
 * leaders are no secret.
 */
export const collectGroups: NonNullable<Kind["gathers"]>[string] = (reply, context, people) => {
  const { person, store } = context;
  const knowsAll = person.can("users.information.groups.other.read");
  const held = store
    .all<Held>(
      `SELECT userId, groupId, EXISTS (
         SELECT 1 FROM groupsMembers AS head WHERE head.groupId = own.groupId AND head.type = 'head' AND head.userId <> own.userId
       ) AS isLed
       FROM groupsMembers AS own JOIN "group" ON "group".id = groupId
       WHERE userId IN (SELECT value FROM json_each(?)) ORDER BY "group".name_key, own._row`,
      JSON.stringify(people),
    )
    .filter(({ userId, isLed }) => knowsAll || userId === person.id || isLed);
  const kind = store.kinds.get(group.kind)!;
  const ids = [...new Set(held.map(({ groupId }) => groupId))];
  reply.add(kind, load(context, kind, ids));
  collectHeads(reply, context, ids);
  const groups = Map.groupBy(held, ({ userId }) => userId);
  return new Map(people.map((id) => [id, (groups.get(id) ?? []).map(({ groupId }) => groupId)]));
};

/** Everybody who is not in a group; it tells nobody of its people who may not read it. */
export const outside: Filter = {
  of: [],
  where: ([id], { person, store }) =>
    canReadGroup(person, { id }, store)
      ? { sql: "user.id NOT IN (SELECT userId FROM groupsMembers WHERE groupId = ?)", values: [id!] }
      : undefined,
};
