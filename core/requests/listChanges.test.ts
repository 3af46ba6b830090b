// @vitest-environment jsdom
import { expect, test } from "vitest";
import { updateCapabilities } from "./capabilities.ts";
import { httpClient } from "./http.ts";
import { patchWithLists, type SentList } from "./listChanges.ts";

const members: SentList = {
  relation: "member",
  kind: "groupsMembers",
  // A row without a user results in undefined, so the complete list leaves it out. The null in the
  // users below covers this.
  toEntry: ({ user, type }) => (user ? { userId: user, type } : undefined),
  key: "userId",
};
const group = { lists: { members }, entity: "group" };
const addHead = { name: "Chess", members: { add: [{ userId: "olha", type: "head" }], remove: ["ada"] } };
const removePetro = { members: { remove: ["petro"] } };

/** Answers like a server that stores the users of a group. Returns the sent bodies. */
function startServer(users: (string | null)[]) {
  const bodies: any[] = [];
  let stored = users.map((user) => ({ user, type: "member" }));
  httpClient.send = async (config) => {
    if (config.method === "patch") {
      bodies.push(config.data);
      // Only an array replaces the stored rows. A change with `add` and `remove` is just recorded.
      if (Array.isArray(bodies.at(-1).members)) stored = bodies.at(-1).members.map(({ userId: user, type }: any) => ({ user, type }));
    }
    const rows = Object.fromEntries(stored.map((row, index) => [`${index}`, { id: `${index}`, ...row }]));
    // The keys must match `entity`, `relation` and `kind` above, because `entriesIn` looks up the
    // ids of `members` in `groupsMembers`.
    const data = { data: { group: { g: { id: "g", members: Object.keys(rows) } }, groupsMembers: rows }, result: "g" };
    return { config, data, status: 200, headers: {} };
  };
  return bodies;
}

test.each([
  ["are sent as they are to a server that supports them", ["listChanges"], [addHead, removePetro]],
  [
    "become complete lists for other servers, each based on the previous change",
    [],
    [
      {
        name: "Chess",
        members: [
          { userId: "petro", type: "member" },
          { userId: "olha", type: "head" },
        ],
      },
      { members: [{ userId: "olha", type: "head" }] },
    ],
  ],
])("changes of a list %s", async (_, capabilities, expected) => {
  updateCapabilities({ core: { capabilities } });
  const bodies = startServer(["ada", "petro", null]);
  // Both changes start at once, so the second must wait for the first. It then removes petro from
  // petro and olha, which leaves olha. Based on the initial list, it would send ada again and lose
  // olha.
  await Promise.all([addHead, removePetro].map((change) => patchWithLists(["groups", "g"], change, group)));
  expect(bodies).toEqual(expected);
});
