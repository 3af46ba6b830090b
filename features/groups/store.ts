/*
 * Declares the groups section, from which the other modules take their hooks, operations, address
 * and permissions. The names are spread in from names.ts.
 */
import { group } from "#common/records/group.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";
import { groupsNames } from "./names.ts";

/**
 * A group joined with its memberships and the user of each.
 */
export type GroupEntry = RecordWith<"group", "members.user">;

export const groups = declareSection({
  ...groupsNames,
  record: group,
  relations: ["members.user"],
  requestRelations: { list: ["member"], item: ["member"] },
  sentLists: {
    members: {
      relation: "member",
      kind: "groupsMembers",
      // Here `user` is itself the id, not a record: "a" with the type "head" becomes { userId:
      // "a", type: "head" }. A membership without a user gives undefined, as it has no id to send.
      toEntry: ({ user, type }) => (user ? { userId: user, type } : undefined),
      key: "userId",
    },
  },
  paged: true,
  hasPage: true,
  savedListState: ["filters", "perPage", "page"],
  savedAs: "groups.common.list",
});
