import { groupPostPublished } from "#common/notices/groups.ts";
import { group } from "#common/records/group.ts";
import { post } from "#common/records/post.ts";
import { signedIn, type Call, type Route } from "../../engine/call.ts";
import { oneOf } from "../../engine/filters.ts";
import { noticeOf } from "../../engine/notices.ts";
import { answerList, answerOne, answerWritten, existing } from "../../engine/records.ts";
import { invalid } from "../../engine/refusal.ts";
import type { Resource } from "../../engine/resource.ts";
import { change, create, remove } from "../../engine/writing.ts";
import { postKind } from "../posts.ts";
import { mayPublish } from "../posts/rights.ts";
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

/** The posts of all groups; a request names the one whose wall it wants. */
const listed = (): Resource<typeof post> => ({
  ...postKind,
  filters: { ...postKind.filters, group: oneOf("groupId") },
  narrow: () => ({ sql: "post.groupId IS NOT NULL", values: [] }),
});

function write(call: Call, kind: Resource) {
  const { destination, destinationId, ...body } = call.body;
  if (destination !== "groups" || typeof destinationId !== "string") throw invalid({ destinationId: "choice" });
  const { id } = existing(call, kind, destinationId);
  const own: Resource<typeof post> = {
    ...postKind,
    write: (person, _, store) => managesWall(person, id, store),
    check(asked, made, known) {
      postKind.check?.(asked, made, known);
      Object.assign(made.values, { groupId: id });
    },
  };
  return answerWritten(call, postKind, create({ ...call, body }, own));
}

const path = "/groups/posts";
export const wallRoutes = (kind: Resource): Route[] => [
  signedIn("GET", path, (call) => answerList(call, listed())),
  signedIn("GET", `${path}/:id`, (call) => answerOne(call, listed(), call.params.id!)),
  signedIn("POST", path, (call) => write(call, kind)),
  signedIn("PATCH", `${path}/:id`, (call) => answerWritten(call, postKind, change(call, postKind))),
  signedIn("DELETE", `${path}/:id`, (call) => remove(call, { ...postKind, write: mayPublish })),
];
