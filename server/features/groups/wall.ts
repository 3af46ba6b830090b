import { groupPostPublished } from "#common/notifications/groups.ts";
import { group } from "#common/records/group.ts";
import { createNotifier } from "../../engine/notifications.ts";
import type { Wall } from "../posts/public.ts";
import { managesWall, readableGroups } from "./permissions.ts";

/** Notifies the group's members. There is no further rule (`undefined`), since they need no permission. */
const publishedNotifier = createNotifier(groupPostPublished, undefined, ({ id }) => ({
  sql: "SELECT userId AS id FROM groupsMembers WHERE groupId = ?",
  values: [id],
}));

/** Wall of a group: readable for its readers, managed by its heads. */
export const groupWall: Wall = {
  readable: readableGroups,
  canManage: managesWall,
  allows(store, id) {
    // A disabled wall keeps its settings, but they have no effect.
    const { postsEnabled, allowReactions, allowComments } = store.get(group, id)!;
    return { reactions: postsEnabled && allowReactions, comments: postsEnabled && allowComments };
  },
  notify(call, _, id) {
    publishedNotifier.sendToAll(call, { id, groupName: call.store.get(group, id)!.name });
  },
};
