/*
 * Binds comments to the post they belong to: rights come from `canReadPost`, while the switch for
 * new comments comes from `allowedInteractions` and is checked separately. The count is computed
 * for a whole batch of posts at once.
 */
import type { Id } from "#common/api.ts";
import { post } from "#common/records/post.ts";
import type { Call } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import type { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import { forbidden } from "../../engine/httpError.ts";
import type { ThreadPermissions } from "../comments/public.ts";
import { canReadPost, allowedInteractions } from "./permissions.ts";

/** Everybody who can read a post can comment on it. */
export function commentPermissionsOf({ person, store }: Context, id: Id): ThreadPermissions {
  // The post must exist: the assertion only silences the compiler, and there is no fallback for an
  // unknown id.
  const isReader = canReadPost(person, store.get(post, id)!, store);
  return { read: isReader, write: isReader };
}

const switchedOff = {
  en: "Comments are switched off here",
  ua: "Коментарі тут вимкнено",
  ru: "Комментарии здесь отключены",
};

export function checkCommentsAllowed({ store }: Call, id: Id): void {
  if (!allowedInteractions(store, store.get(post, id)!).comments) throw forbidden(switchedOff);
}

/** Counts the comments of each post. */
export function countComments(_: ResponseBuilder, { store }: Context, ids: Id[]): ReadonlyMap<Id, { count: number }> {
  // `json_each` yields a row per id, so posts without comments get 0 instead of missing from the
  // map.
  const counts = store.all<{ id: Id; count: number }>(
    "SELECT value AS id, (SELECT count(*) FROM comment WHERE postId = value) AS count FROM json_each(?)",
    JSON.stringify(ids),
  );
  return new Map(counts.map(({ id, count }) => [id, { count }]));
}
