import { afterAll, beforeAll, expect, it } from "vitest";
import { user } from "#common/records/user.ts";
import { startTesting, type Testing } from "../testing.ts";
import { setSetting } from "./settings.ts";

let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting();
  setSetting(vorkan.store, "main.name", "Vorkan");
  setSetting(vorkan.store, "main.currency", "UAH");
});
afterAll(() => vorkan.close());

it("clears the mark of a temporary password only together with a new one", async () => {
  const person = vorkan.person([], { isTmpPassword: true, email: "tmp@vorkan.test" });
  const isTemporary = async (body: object) => (await person.patch("/profile", body)).body.data.profile[person.id].isTmpPassword;
  expect(await isTemporary({ isTmpPassword: false })).toBe(true);
  expect(await isTemporary({ password: "my own", isTmpPassword: false })).toBe(false);
  expect((await vorkan.visitor.post("/auth", { email: "tmp@vorkan.test", password: "my own" })).status).toBe(200);
});

it("answers with the whole own record and the relations that were asked for", async () => {
  const person = vorkan.person(["positions.module.read"]);
  const { body } = await person.get("/profile?relations=role,position");
  const { roleId } = vorkan.store.get(user, person.id)!;
  expect(body.result).toBe(person.id);
  expect(body.data.profile[person.id]).toMatchObject({ firstName: "Olha", middleName: null, timezone: null, role: roleId, position: null });
  expect(body.data.role[roleId!]).toEqual({ id: roleId, name: expect.any(String), permissions: [] });
  expect((await person.get("/profile")).body.data.profile[person.id]).not.toHaveProperty("role");
});

it.each([
  ["nobody", undefined, 200, ["main.name"]],
  ["a former session", "Bearer expired", 401, undefined],
  ["a signed-in user", "own", 200, ["main.name", "main.currency"]],
])("gives the settings to %s", async (_, bearer, status, keys) => {
  const asking = bearer === "own" ? vorkan.person() : vorkan.visitor;
  const answer = await asking.get("/settings", bearer && bearer !== "own" ? { Authorization: bearer } : {});
  expect(answer.status).toBe(status);
  if (keys) expect([Object.keys(answer.body.data.settings), answer.body.meta.core.languages]).toEqual([keys, ["en", "ua", "ru"]]);
});
