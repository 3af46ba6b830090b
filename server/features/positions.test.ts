/*
 * Tests the positions API over requests and open pages, against one server that the whole file
 * shares. Three people stand for three levels of access: the editor may read and write positions,
 * the reader may read them, and the employee has no permissions. Records stay in the shared store
 * between tests, so the tests look up positions by id instead of expecting a certain list.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { position } from "#common/records/position.ts";
import { user } from "#common/records/user.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let editor: SignedIn;
let reader: SignedIn;
let employee: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  // The right to read users is needed as well, because the first test reads the `users` relation.
  editor = vorkan.person(["positions.module.read", "positions.module.write", "users.module.read"]);
  reader = vorkan.person(["positions.module.read"]);
  employee = vorkan.person([]);
});
afterAll(() => vorkan.close());

it("creates, changes, returns and deletes a position", async () => {
  // The spaces around the name are trimmed and the unknown property is ignored, as the exact
  // comparison below shows.
  const created = await editor.post("/positions?relations=users", { name: " Cook ", unknown: 1 });
  const id = created.body.result;
  expect(created.body.data.position[id]).toEqual({
    id,
    name: "Cook",
    note: null,
    usersCount: 0,
    users: [],
    createdAt: expect.any(String),
    updatedAt: expect.any(String),
  });

  const cook = vorkan.person([], { positionId: id });
  // This second person is archived, so `usersCount` stays 1 and the `users` relation lists just
  // the cook.
  vorkan.person([], { positionId: id, status: "archived" });
  const changed = await editor.patch(`/positions/${id}`, { note: "Tasty" });
  expect(changed.body.data.position[id]).toMatchObject({ name: "Cook", note: "Tasty", usersCount: 1 });
  // The relation is absent because this request did not ask for it.
  expect(changed.body.data.position[id]).not.toHaveProperty("users");
  // An empty note is stored as null.
  expect((await editor.patch(`/positions/${id}`, { note: "" })).body.data.position[id].note).toBeNull();

  const withUsers = await editor.get(`/positions/${id}/?relations=users`);
  expect(withUsers.body.data.position[id].users).toEqual([cook.id]);
  expect(withUsers.body.data.user[cook.id]).toMatchObject({ firstName: "Olha", middleName: null });

  const deleted = await editor.delete(`/positions/${id}`);
  expect([deleted.body.result, deleted.body.data.position[id].name]).toEqual([id, "Cook"]);
  expect((await editor.get(`/positions/${id}`)).status).toBe(404);
  // The employee outlives the position and merely loses the link to it.
  expect(vorkan.store.get(user, cook.id)!.positionId).toBeNull();
});

it("notifies other pages of readers about a change, and all other pages about a deletion", async () => {
  const id = vorkan.store.insert(position, { name: "Cook" });
  // The pages must be open before the changes, or they would miss the events.
  const pages = {
    own: await editor.page("own"),
    other: await editor.page("other"),
    reader: await reader.page("r"),
    employee: await employee.page("c"),
  };
  // The header names the page that sends the request. That page gets no event, while the same
  // person's other page does.
  await editor.patch(`/positions/${id}`, { name: "Head cook" }, { "x-sse-id": "own" });
  // nothing changes, so there is no event
  await editor.patch(`/positions/${id}`, {}, { "x-sse-id": "own" });
  await editor.delete(`/positions/${id}`, { "x-sse-id": "own" });
  const update = { name: "positions:item.update", payload: { data: { id } } };
  const deletion = { name: "records:item.delete", payload: { data: { kind: "position", id } } };
  const received = await Promise.all(Object.entries(pages).map(async ([name, page]) => [name, await page.received()]));
  // The employee cannot read positions, so the update is withheld, but the deletion still arrives.
  expect(Object.fromEntries(received)).toEqual({
    own: [],
    other: [update, deletion],
    reader: [update, deletion],
    employee: [deletion],
  });
});

it("returns only the name without permission to read, and rejects changes without permission", async () => {
  const id = vorkan.store.insert(position, { name: "Cook", note: "secret" });
  expect((await employee.get("/positions?relations=users")).body.data.position[id]).toEqual({ id, name: "Cook" });
  for (const response of [
    await reader.post("/positions", { name: "x" }),
    await reader.patch(`/positions/${id}`, { name: "x" }),
    await reader.delete(`/positions/${id}`),
  ])
    expect([response.status, response.body]).toEqual([403, { name: "error", message: "You do not have the right to do this" }]);
  expect(vorkan.store.get(position, id)!.name).toBe("Cook");
});

// Each row holds a body and the fields that must be reported. The third row shows that errors are
// collected, not cut off at the first.
it.each([
  [{}, ["name"]],
  [{ name: "  " }, ["name"]],
  [{ name: "x".repeat(191), note: "x".repeat(5001) }, ["name", "note"]],
  [{ name: { $ne: 1 }, note: 5 }, ["name", "note"]],
])("rejects %j", async (body, fields) => {
  expect(errorsOf(await editor.post("/positions", body))).toEqual({ status: 422, name: "validation", fields });
});
