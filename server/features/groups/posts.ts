/*
 * Serves the news walls of groups. Reading goes through a resource restricted to posts that belong
 * to a group, while creation first resolves the group and then builds a one-off resource that
 * binds the permission check and the group's id to the new post. Edits use the shared post kind
 * unchanged, and deletion replaces its write rule.
 */
import type { group } from "#common/records/group.ts";
import { post } from "#common/records/post.ts";
import { userRoute, type Call, type Route } from "../../engine/call.ts";
import { oneOf } from "../../engine/filters.ts";
import { listResponse, recordResponse, changeResponse, getVisible } from "../../engine/records.ts";
import { forbidden, invalidFields } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { change, create, remove } from "../../engine/writing.ts";
import { canPublish, postKind } from "../posts/public.ts";
import { managesWall } from "./permissions.ts";

/** Posts of groups. A request can limit them to one group. */
const listed: Resource<typeof post> = {
  ...postKind,
  filters: { ...postKind.filters, group: oneOf("groupId") },
  restrict: () => ({ sql: "post.groupId IS NOT NULL", values: [] }),
};

const noWallMessage = {
  en: "This group has no news wall",
  ua: "У цієї групи немає стрічки новин",
  ru: "У этой группы нет ленты новостей",
};

function createPost(call: Call, kind: Resource<typeof group>) {
  // The remaining fields become the body for `create` below, so the two destination fields are not
  // passed on as values of the post.
  const { destination, destinationId, ...body } = call.body;
  if (destination !== "groups" || typeof destinationId !== "string") throw invalidFields({ destinationId: "choice" });
  const { id, postsEnabled } = getVisible(call, kind, destinationId);
  const groupPostKind: Resource<typeof post> = {
    ...postKind,
    write: (person, _, store) => managesWall(person, id, store),
    // This replaces the `check` from the spread, so the shared one has to be called explicitly.
    // The group's id is assigned last and therefore wins over a value from the request.
    check(request, written, existing) {
      postKind.check?.(request, written, existing);
      Object.assign(written.values, { groupId: id });
    },
  };
  // Applies to heads too, and runs before `create`, so nothing is stored for a disabled wall.
  if (!postsEnabled) throw forbidden(noWallMessage);
  return changeResponse(call, postKind, create({ ...call, body }, groupPostKind));
}

const path = "/groups/posts";
export const wallRoutes = (kind: Resource<typeof group>): Route[] => [
  userRoute("GET", path, (call) => listResponse(call, listed)),
  userRoute("GET", `${path}/:id`, (call) => recordResponse(call, listed, call.params.id!)),
  userRoute("POST", path, (call) => createPost(call, kind)),
  userRoute("PATCH", `${path}/:id`, (call) => changeResponse(call, postKind, change(call, postKind))),
  // Authors can edit their posts, but only users who manage the wall can delete posts.
  userRoute("DELETE", `${path}/:id`, (call) => remove(call, { ...postKind, write: canPublish })),
];
