import { groupPostPublished } from "#common/notices/groups.ts";
import { group } from "#common/records/group.ts";
import { noticeOf } from "../../engine/notices.ts";
import type { Wall } from "../posts/walls.ts";
import { groupsOf, managesWall, readableGroups } from "./rights.ts";

const published = noticeOf(groupPostPublished, ({ id }, { person, store }) => groupsOf(store, person.id).has(id));

/** The wall of a group is read by whoever reads the group; its heads look after it. */
export const groupWall: Wall = {
  readable: readableGroups,
  manages: managesWall,
  takes(store, id) {
    const { allowReactions, allowComments } = store.get(group, id)!;
    return { reactions: allowReactions, comments: allowComments };
  },
  tell: (call, _, id) => published.send(call, { id, groupName: call.store.get(group, id)!.name }),
};
