import { postGroup } from "#common/records/added/groups.ts";
import { group, groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import { extend } from "#common/record.ts";
import { user } from "#common/records/user.ts";
import { userRoute } from "../engine/call.ts";
import { pick } from "../engine/data/kind.ts";
import type { Feature } from "../engine/feature.ts";
import { linkedTo } from "../engine/filters.ts";
import { lossesRoute } from "../engine/losses.ts";
import { resource } from "../engine/resource.ts";
import { remove } from "../engine/writing.ts";
import { broadcastMembers, membersAfter } from "./groups/members.ts";
import { collectGroups, listPeople, outside } from "./groups/people.ts";
import { wallsFor } from "./posts/public.ts";
import { groupWall } from "./groups/wall.ts";
import { isPresentSql } from "./users/public.ts";
import { wallRoutes } from "./groups/posts.ts";
import { groupsOf, canAddPeople, canReadGroup, readableGroups } from "./groups/permissions.ts";

const write = "groups.module.write";
/** Only users who manage groups can change a group's own properties. Heads can add members, see `membersAfter`. */
const ownProperties = Object.fromEntries(Object.keys(group.fields).map((property) => [property, { write }] as const));

const isActiveMember = (type: GroupMemberRole) => ({
  sql: `counted.type = ? AND ${isPresentSql("counted.userId")}`,
  values: [type],
});

const groupResource = resource({
  path: "/groups",
  record: group,
  permissions: {
    read: canReadGroup,
    // Heads can change an existing group, to add members.
    write: (person, record, store) => person.can(write) || (record.id !== undefined && canAddPeople(person, record, store)),
  },
  visible(context) {
    const { sql, values } = readableGroups(context);
    return { sql: `"group".id IN (${sql})`, values };
  },
  orderBy: ["name", "created_at", "updated_at"],
  filters: { userIds: linkedTo("members.user") },
  properties: ownProperties,
  readBody: (body, call, record) => (body.members === undefined ? body : { ...body, members: membersAfter(call, body.members, record) }),
  // Runs before the change, to compare the members. The events are sent after the commit.
  check: (call, change, record) => broadcastMembers(call, change, record?.id),
  derive: ({ id }, { person, store }) => ({ isLed: groupsOf(store, person.id).get(id) === "head" }),
  counts: {
    headsCount: { of: "members", where: () => ({ sql: "counted.type = 'head'", values: [] }) },
    // Heads and members, including former employees.
    membersCount: "members",
    activeHeads: { of: "members", where: () => isActiveMember("head") },
    activeMembers: { of: "members", where: () => isActiveMember("member") },
  },
  // Members are only included on request, because there can be thousands of them.
  requestNames: { members: "member" },
  publicOnly: ["user"],
  // Profiles show only the names of groups and their people, which `collectGroups` adds.
  whenIncluded: {
    visible: undefined,
    counts: {},
    read: () => false,
    toPublic: (record) => pick(record, ["id", "name", "createdAt", "updatedAt"]),
  },
  rows: [
    {
      record: groupsMembers,
      included: ["user"],
      indexes: [
        ["userId", "groupId"],
        ["groupId", "userId"],
      ],
    },
  ],
  routes: (kind) => [
    ...wallRoutes(kind),
    userRoute("GET", "/groups/:id/heads", listPeople("head", kind)),
    userRoute("GET", "/groups/:id/members", listPeople("member", kind)),
    // Heads can change a group, but not delete it.
    userRoute("DELETE", "/groups/:id", (call) => remove(call, { ...kind, write })),
    lossesRoute("/groups", { ...kind, write }),
  ],
});

/** Groups of employees with heads. */
export const groups: Feature = {
  ...groupResource,
  extensions: [
    {
      extension: extend(user, {}),
      computedRelations: { groups: collectGroups },
      requestNames: { groups: ["groups", "groupHeads"] },
      filters: { outside },
    },
    wallsFor(postGroup, groupWall),
  ],
};
