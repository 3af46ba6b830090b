import type { group } from "#common/records/group.ts";
import { post } from "#common/records/post.ts";
import { signedIn, type Call, type Route } from "../../engine/call.ts";
import { oneOf } from "../../engine/filters.ts";
import { answerList, answerOne, answerWritten, existing } from "../../engine/records.ts";
import { forbidden, invalid } from "../../engine/refusal.ts";
import type { Resource } from "../../engine/resource.ts";
import { change, create, remove } from "../../engine/writing.ts";
import { canPublish, postKind } from "../posts/public.ts";
import { managesWall } from "./permissions.ts";

/** Posts of groups; requests specify the group. */
const listed = (): Resource<typeof post> => ({
  ...postKind,
  filters: { ...postKind.filters, group: oneOf("groupId") },
  narrow: () => ({ sql: "post.groupId IS NOT NULL", values: [] }),
});

const noWall = {
  en: "This group has no news wall",
  ua: "У цієї групи немає стрічки новин",
  ru: "У этой группы нет ленты новостей",
};

function write(call: Call, kind: Resource<typeof group>) {
  const { destination, destinationId, ...body } = call.body;
  if (destination !== "groups" || typeof destinationId !== "string") throw invalid({ destinationId: "choice" });
  const { id, postsEnabled } = existing(call, kind, destinationId);
  const own: Resource<typeof post> = {
    ...postKind,
    write: (person, _, store) => managesWall(person, id, store),
    check(asked, made, known) {
      postKind.check?.(asked, made, known);
      Object.assign(made.values, { groupId: id });
    },
  };
  if (!postsEnabled) throw forbidden(noWall);
  return answerWritten(call, postKind, create({ ...call, body }, own));
}

const path = "/groups/posts";
export const wallRoutes = (kind: Resource<typeof group>): Route[] => [
  signedIn("GET", path, (call) => answerList(call, listed())),
  signedIn("GET", `${path}/:id`, (call) => answerOne(call, listed(), call.params.id!)),
  signedIn("POST", path, (call) => write(call, kind)),
  signedIn("PATCH", `${path}/:id`, (call) => answerWritten(call, postKind, change(call, postKind))),
  signedIn("DELETE", `${path}/:id`, (call) => remove(call, { ...postKind, write: canPublish })),
];
