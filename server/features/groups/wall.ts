import { groupPostPublished } from "#common/notifications/groups.ts";
import { group } from "#common/records/group.ts";
import { createNotifier } from "../../engine/notifications.ts";
import type { Wall } from "../posts/public.ts";
import { managesWall, readableGroups } from "./permissions.ts";

const published = createNotifier(groupPostPublished, undefined, ({ id }) => ({
  sql: "SELECT userId AS id FROM groupsMembers WHERE groupId = ?",
  values: [id],
}));

/** The wall of a group is read by whoever reads the group; its heads look after it. */
export const groupWall: Wall = {
  readable: readableGroups,
  manages: managesWall,
  takes(store, id) {
    // the two switches keep what they say while there is no wall
    const { postsEnabled, allowReactions, allowComments } = store.get(group, id)!;
    return { reactions: postsEnabled && allowReactions, comments: postsEnabled && allowComments };
  },
  tell(call, _, id) {
    published.sendToAll(call, { id, groupName: call.store.get(group, id)!.name });
  },
};
