import { flag } from "#common/record.ts";
import { commentPost } from "#common/records/added/posts.ts";
import { post } from "#common/records/post.ts";
import { userRoute } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { oneOf } from "../engine/filters.ts";
import { lossesRoute } from "../engine/losses.ts";
import { resource, type Resource } from "../engine/resource.ts";
import { broadcastChange, remove } from "../engine/writing.ts";
import { commentsOn } from "./comments/public.ts";
import { countComments, checkCommentsAllowed, commentPermissionsOf } from "./posts/comments.ts";
import { chatOfPosts, notifyOfPost } from "./posts/notifications.ts";
import { reactionKind, sumReactions } from "./posts/reactions.ts";
import { canPublish, canReadPost, canWritePost, visiblePosts } from "./posts/permissions.ts";
import { onNewsWall } from "./posts/walls.ts";

const flagSetting = { write: ["settings.modules.write" as const], field: flag({ default: true }) };

const postResource = resource({
  path: "/posts",
  record: post,
  permissions: { read: canReadPost, write: canWritePost },
  visible: visiblePosts,
  orderBy: ["created_at", "updated_at"],
  filters: { users: oneOf("userId") },
  // only the list is restricted: posts of other walls can still be opened by their ids
  restrict: onNewsWall,
  computedRelations: { reactions: sumReactions, comments: countComments },
  // forms cannot set the author: `check` sets it for new posts
  properties: { userId: { write: () => false } },
  // the size and aspect ratio are removed with the picture that they belong to
  readBody: (body) => (body.poster === null ? { ...body, posterAspectRatio: null, posterSize: null } : body),
  check(call, { values }, stored) {
    const isNew = !stored;
    if (isNew) values.userId = call.person.id;
  },
  beforeCommit(call, { id, before }) {
    const isNew = !before;
    if (!isNew) return;
    // open walls add the new post
    broadcastChange(call, postKind, id);
    notifyOfPost(call, id);
  },
  routes: (kind) => {
    // whoever can publish posts can delete those of others, but not edit them
    const deletable = { ...kind, write: canPublish };
    return [userRoute("DELETE", "/posts/:id", (call) => remove(call, deletable)), lossesRoute("/posts", deletable)];
  },
});

/** Posts of all walls. */
export const postKind: Resource<typeof post> = postResource.kind;

export const posts: Feature = {
  ...postResource,
  kinds: [...postResource.kinds, reactionKind],
  extensions: [commentsOn("posts", commentPost, commentPermissionsOf, { checkNew: checkCommentsAllowed })],
  settings: { "posts.common.allowComments": flagSetting, "posts.common.allowReactions": flagSetting, ...chatOfPosts },
};
