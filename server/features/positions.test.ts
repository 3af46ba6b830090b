import { afterAll, beforeAll, expect, it } from "vitest";
import { position } from "#common/records/position.ts";
import { user } from "#common/records/user.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let editor: SignedIn;
let reader: SignedIn;
let clerk: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  editor = vorkan.person(["positions.module.read", "positions.module.write", "users.module.read"]);
  reader = vorkan.person(["positions.module.read"]);
  clerk = vorkan.person([]);
});
afterAll(() => vorkan.close());

it("keeps a position from its making to its deletion", async () => {
  const made = await editor.post("/positions?relations=users", { name: " Cook ", unknown: 1 });
  const id = made.body.result;
  expect(made.body.data.position[id]).toEqual({
    id,
    name: "Cook",
    note: null,
    usersCount: 0,
    users: [],
    createdAt: expect.any(String),
    updatedAt: expect.any(String),
  });

  const holder = vorkan.person([], { positionId: id });
  const changed = await editor.patch(`/positions/${id}`, { note: "Tasty" });
  expect(changed.body.data.position[id]).toMatchObject({ name: "Cook", note: "Tasty", usersCount: 1 });
  expect(changed.body.data.position[id]).not.toHaveProperty("users");
  expect((await editor.patch(`/positions/${id}`, { note: "" })).body.data.position[id].note).toBeNull();

  const withUsers = await editor.get(`/positions/${id}/?relations=users`);
  expect(withUsers.body.data.position[id].users).toEqual([holder.id]);
  expect(withUsers.body.data.user[holder.id]).toMatchObject({ firstName: "Olha", middleName: null });

  const deleted = await editor.delete(`/positions/${id}`);
  expect([deleted.body.result, deleted.body.data.position[id].name]).toEqual([id, "Cook"]);
  expect((await editor.get(`/positions/${id}`)).status).toBe(404);
  expect(vorkan.store.get(user, holder.id)!.positionId).toBeNull();
});

it("tells other pages of those who may read about a change, and of a deletion those who knew the name", async () => {
  const id = vorkan.store.insert(position, { name: "Cook" });
  const pages = {
    own: await editor.page("own"),
    other: await editor.page("other"),
    reader: await reader.page("r"),
    clerk: await clerk.page("c"),
  };
  await editor.patch(`/positions/${id}`, { name: "Head cook" }, { "x-sse-id": "own" });
  await editor.patch(`/positions/${id}`, {}, { "x-sse-id": "own" });
  await editor.delete(`/positions/${id}`, { "x-sse-id": "own" });
  const event = { name: "positions:item.update", payload: { data: { id } } };
  const gone = { name: "records:item.delete", payload: { data: { kind: "position", id } } };
  const received = await Promise.all(Object.values(pages).map((page) => page.received()));
  expect(received).toEqual([[], [event, gone], [event, gone], [gone]]);
});

it("gives everybody what pickers show, and changes nothing without the right", async () => {
  const id = vorkan.store.insert(position, { name: "Cook", note: "secret" });
  expect((await clerk.get("/positions?relations=users")).body.data.position[id]).toEqual({ id, name: "Cook" });
  for (const answer of [
    await reader.post("/positions", { name: "x" }),
    await reader.patch(`/positions/${id}`, { name: "x" }),
    await reader.delete(`/positions/${id}`),
  ])
    expect([answer.status, answer.body]).toEqual([403, { name: "error", message: "You do not have the right to do this" }]);
  expect(vorkan.store.get(position, id)!.name).toBe("Cook");
});

it.each([
  [{}, ["name"]],
  [{ name: "  " }, ["name"]],
  [{ name: "x".repeat(191), note: "x".repeat(5001) }, ["name", "note"]],
  [{ name: { $ne: 1 }, note: 5 }, ["name", "note"]],
])("refuses %j", async (body, fields) => {
  expect(faultsOf(await editor.post("/positions", body))).toEqual({ status: 422, name: "validation", fields });
});
