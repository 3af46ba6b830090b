/*
 * Inserts a group for tests directly into the store, without going through the routes. `values` is
 * spread last, so it can replace the name or disable the wall.
 */
import type { Id } from "#common/api.ts";
import { group, groupsMembers } from "#common/records/group.ts";
import type { Testing } from "../../testing.ts";

/** Creates a group with a head and members. */
export function makeGroup({ store }: Testing, head: Id, members: Id[] = [], values: object = {}): Id {
  const groupId = store.insert(group, { name: "Runners", postsEnabled: true, ...values });
  store.insert(groupsMembers, { groupId, userId: head, type: "head" });
  for (const userId of members) store.insert(groupsMembers, { groupId, userId, type: "member" });
  return groupId;
}
