import { flag } from "#common/record.ts";
import { commentPost } from "#common/records/added/posts.ts";
import { post } from "#common/records/post.ts";
import { signedIn } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { oneOf } from "../engine/filters.ts";
import { lossesRoute } from "../engine/losses.ts";
import { resource, type Resource } from "../engine/resource.ts";
import { broadcastChange, remove } from "../engine/writing.ts";
import { commentsOn } from "./comments/public.ts";
import { countComments, checkTalk, commentPermissionsOf } from "./posts/comments.ts";
import { chatOfPosts, notifyOfPost } from "./posts/news.ts";
import { reactionKind, sumReactions } from "./posts/reactions.ts";
import { canPublish, canReadPost, canWritePost, visiblePosts } from "./posts/permissions.ts";
import { onNewsWall } from "./posts/walls.ts";

const common = { write: ["settings.modules.write" as const], field: flag({ default: true }) };

const served = resource({
  path: "/posts",
  record: post,
  permissions: { read: canReadPost, write: canWritePost },
  visible: visiblePosts,
  orderBy: ["created_at", "updated_at"],
  filters: { users: oneOf("userId") },
  narrow: onNewsWall,
  gathers: { reactions: sumReactions, comments: countComments },
  // the author is not set by forms
  properties: { userId: { write: () => false } },
  // a poster frame belongs to its picture
  readBody: (body) => (body.poster === null ? { ...body, posterAspectRatio: null, posterSize: null } : body),
  check(call, { values }, known) {
    if (!known) values.userId = call.person.id;
  },
  afterwards(call, { id, before }) {
    if (before) return;
    // open walls add the post
    broadcastChange(call, postKind, id);
    notifyOfPost(call, id);
  },
  routes: (kind) => {
    const deleted = { ...kind, write: canPublish };
    return [signedIn("DELETE", "/posts/:id", (call) => remove(call, deleted)), lossesRoute("/posts", deleted)];
  },
});

/** Posts as their walls serve them. */
export const postKind: Resource<typeof post> = served.kind;

export const posts: Feature = {
  ...served,
  kinds: [...served.kinds, reactionKind],
  extensions: [commentsOn("posts", commentPost, commentPermissionsOf, { checkNew: checkTalk })],
  settings: { "posts.common.allowComments": common, "posts.common.allowReactions": common, ...chatOfPosts },
};
