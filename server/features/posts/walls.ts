import type { Id } from "#common/api.ts";
import type { Extension } from "#common/record.ts";
import type { Post } from "#common/records/post.ts";
import type { Call } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { KindExtension } from "../../engine/data/kinds.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";

/** A wall besides the news wall. Its feature adds a link to posts that identifies the wall. */
export type Wall = {
  /** Selects the ids of walls that the user may read. */
  readable: (context: Pick<Context, "person" | "store">) => Sql;
  /** Whether the person may post there, and edit and delete others' posts. */
  canManage: (person: Person, id: Id, store: Store) => boolean;
  /** Whether users can add reactions and comments to posts on this wall. */
  allows: (store: Store, id: Id) => { reactions: boolean; comments: boolean };
  /** Notifies about a new post. */
  notify: (call: Call, post: Post, id: Id) => void;
};

/** Walls by the property of posts that links to them: "groupId". */
export const walls = new Map<string, Wall>();

/**
 * Gives each record of a feature its own wall. `extension` adds the property with the record's id to posts. The feature lists the result
 * among its extensions: `extensions: [wallsFor(postGroup, { readable: … })]`.
 */
export function wallsFor(extension: Extension<"post">, wall: Wall): KindExtension {
  walls.set(Object.keys(extension.properties)[0]!, wall);
  return { extension };
}

/** Returns the wall of a post, or undefined for the news wall. */
export function wallOf(post: object): { wall: Wall; id: Id } | undefined {
  for (const [property, wall] of walls) {
    const id = (post as Record<string, unknown>)[property];
    if (typeof id === "string") return { wall, id };
  }
  return undefined;
}

/** Selects the posts of the news wall. */
export const onNewsWall = (): Sql => ({
  sql: ["true", ...[...walls.keys()].map((property) => `post.${property} IS NULL`)].join(" AND "),
  values: [],
});
