import { expect, test } from "vitest";
import { updateCapabilities } from "./capabilities.ts";
import { withCompleteLists, type SentList } from "./listChanges.ts";

const member = (id: string, user: string) => ({ id, user, type: "member" });
const load = async () => ({
  result: "g",
  entities: {
    group: { g: { id: "g", members: ["1", "2"] } },
    groupsMembers: { 1: member("1", "ada"), 2: member("2", "petro") },
  },
});
const members: SentList = {
  relation: "member",
  kind: "groupsMembers",
  toEntry: ({ user, type }) => ({ userId: user, type }),
  key: "userId",
};
const body = { name: "Chess", members: { add: [{ userId: "olha", type: "head" }], remove: ["ada"] } };

test.each([
  ["is sent as it is to a server that supports it", ["listChanges"], body.members],
  ["becomes the complete current list for other servers", [], [{ userId: "petro", type: "member" }, ...body.members.add]],
])("a change of a list %s", async (_, capabilities, expected) => {
  updateCapabilities({ core: { capabilities } });
  expect(await withCompleteLists(body, { members }, load as never, "group")).toEqual({ name: "Chess", members: expected });
});
