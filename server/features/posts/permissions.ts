import type { Post } from "#common/records/post.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";
import { settingOf } from "../../engine/settings.ts";
import { onNewsWall, wallOf, walls } from "./walls.ts";

/** Selects the posts that the user may see: those on the news wall with a permission, those on other walls by the wall's `readable`. */
export function visiblePosts(context: Pick<Context, "person" | "store">): Sql {
  const news = context.person.can("posts.module.read") ? onNewsWall() : { sql: "false", values: [] };
  const otherWalls = [...walls].map(([property, { readable }]) => {
    const { sql, values } = readable(context);
    return { sql: `post.${property} IN (${sql})`, values };
  });
  const all = [news, ...otherWalls];
  return { sql: all.map(({ sql }) => `(${sql})`).join(" OR "), values: all.flatMap(({ values }) => values) };
}

export function canReadPost(person: Person, post: Partial<Post>, store: Store): boolean {
  const target = wallOf(post);
  if (!target) return person.can("posts.module.read");
  const { sql, values } = target.wall.readable({ person, store });
  return store.first(`SELECT 1 WHERE ? IN (${sql})`, target.id, ...values) !== undefined;
}

/** Checks whether a person may create posts on the wall of a post, and delete the post. */
export function canPublish(person: Person, post: Partial<Post>, store: Store): boolean {
  const target = wallOf(post);
  return target ? target.wall.canManage(person, target.id, store) : person.can("posts.module.write");
}

/**
 * Users who may publish on a wall can also edit posts there: on the news wall only their own, unless they own the company. On other walls,
 * authors can always edit their posts.
 */
export function canWritePost(person: Person, post: Partial<Post>, store: Store): boolean {
  if (!post.id) return canPublish(person, post, store);
  const isOwn = post.userId === person.id;
  const isOnNewsWall = !wallOf(post);
  if (isOnNewsWall) return canPublish(person, post, store) && (isOwn || person.isOwner);
  return isOwn || canPublish(person, post, store);
}

const isOn = (store: Store, key: string) => settingOf(store, key).toLowerCase() === "true";

/** Returns whether users can add reactions and comments to a post. */
export function allowedInteractions(store: Store, post: Partial<Post>): { reactions: boolean; comments: boolean } {
  const target = wallOf(post);
  if (target) return target.wall.allows(store, target.id);
  return { reactions: isOn(store, "posts.common.allowReactions"), comments: isOn(store, "posts.common.allowComments") };
}
