import type { Id } from "#common/api.ts";
import type { Extension } from "#common/record.ts";
import type { Post } from "#common/records/post.ts";
import type { Call } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { KindExtension } from "../../engine/data/kinds.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";

/** A place for posts besides the news wall. Its feature adds a link to posts, which says on whose wall one stands. */
export type Wall = {
  /** Selects the ids of all walls that somebody may read. */
  readable: (asked: Pick<Context, "person" | "store">) => Sql;
  /** Whether somebody may write there, and change and delete what others have written. */
  manages: (person: Person, id: Id, store: Store) => boolean;
  /** What can be added to the posts there. */
  takes: (store: Store, id: Id) => { reactions: boolean; comments: boolean };
  /** Tells of a new post. */
  tell: (call: Call, post: Post, id: Id) => void;
};

/** By the link that leads there: "groupId". */
export const walls = new Map<string, Wall>();

/**
 * Lets the records of a feature have walls of their own. It hands in its link to posts, and names the result among its
 * extensions: `extensions: [wallsFor(postGroup, { readable: … })]`.
 */
export function wallsFor(adds: Extension<"post">, wall: Wall): KindExtension {
  walls.set(Object.keys(adds.properties)[0]!, wall);
  return { adds };
}

/** Where a post stands, if not on the news wall. */
export function wallOf(post: object): { wall: Wall; id: Id } | undefined {
  for (const [property, wall] of walls) {
    const id = (post as Record<string, unknown>)[property];
    if (typeof id === "string") return { wall, id };
  }
  return undefined;
}

/** The posts of the news wall alone. */
export const onNewsWall = (): Sql => ({
  sql: ["true", ...[...walls.keys()].map((property) => `post.${property} IS NULL`)]

    .join(" AND "),
  values: [],
});
