import { afterAll, beforeAll, describe, expect, it } from "vitest";
import type { Permission } from "#common/permissions/index.ts";
import { flag, text } from "#common/record.ts";
import { setSetting } from "../engine/settings.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

const pets: Permission[] = ["settings.modules.write", "positions.module.read"];
const changed: string[][] = [];
const webhook = "pets.discord.webhook.url";

let vorkan: Testing;
beforeAll(async () => {
  const settings = {
    "pets.allowed": {
      write: pets,
      field: flag(),
      changed: (value: string, _call: unknown, before: string) => void changed.push([before, value]),
    },
    [webhook]: { write: pets, field: text({ format: "url" }) },
  };
  vorkan = await startTesting({}, [{ settings }]);
  const stored = {
    "main.name": "Vorkan",
    "main.country": "UA",
    [webhook]: "https://chat.test/secret",
    "birds.discord.webhook.url": "https://x",
  };
  for (const [key, value] of Object.entries(stored)) setSetting(vorkan.store, key, value);
});
afterAll(() => vorkan.close());

const save = (person: SignedIn, values: Record<string, unknown>, page = "") =>
  person.put("/settings", { data: Object.entries(values).map(([key, value]) => ({ key, value })) }, { "x-sse-id": page });

describe("what is told of the settings", () => {
  const everybody = ["main.country", "main.name", "main.subdomain", "posts.common.allowComments", "posts.common.allowReactions"];
  it.each([
    ["a colleague", [], everybody],
    ["somebody who may change half of it", pets.slice(1), everybody],
    ["somebody who may change the webhook", pets, [...everybody, webhook]],
    ["the owner", ["owner"], [...everybody, webhook]],
  ])("%s", async (_, permissions, keys) => {
    const { body } = await vorkan.person(permissions).get("/settings");
    expect(body.result.sort()).toEqual(keys.toSorted());
    expect(body.meta.core.languages).toContain("ua");
  });

  it("a visitor, and somebody whose sign-in has ended", async () => {
    const { status, body } = await vorkan.visitor.get("/settings");
    expect([status, body.data]).toEqual([200, { settings: { "main.name": { key: "main.name", value: "Vorkan" } } }]);
    expect((await vorkan.visitor.get("/settings", { Authorization: "Bearer old" })).status).toBe(401);
  });
});

it.each([
  [["settings.main.write"], { "main.name": " Nova ", "main.currency": "EUR" }, { "main.name": "Nova", "main.currency": "EUR" }],
  [["settings.main.write"], { "main.country": "", "pets.allowed": true }, { "main.country": "" }],
  [pets, { "main.name": "Mine", "pets.allowed": true, [webhook]: "" }, { "pets.allowed": "true", [webhook]: "" }],
  [["all"], { "main.subdomain": "stolen", "main.unknown": "x", constructor: "x" }, {}],
])("somebody with %j who sends %j changes %j", async (permissions, sent, changed) => {
  const [person, owner] = [vorkan.person(permissions), vorkan.person(["owner"])];
  const { settings: before } = (await owner.get("/settings")).body.data;
  const answer = await save(person, sent);
  expect(answer.status).toBe(Object.keys(changed).length > 0 ? 200 : 403);
  const records = Object.entries(changed).map(([key, value]) => [key, { key, value }]);
  expect((await owner.get("/settings")).body.data.settings).toEqual({ ...before, ...Object.fromEntries(records) });
  // the client deletes settings that a response lacks
  if (answer.status === 200) expect(answer.body.data).toEqual((await person.get("/settings")).body.data);
});

it.each([
  [{ "main.name": "  " }],
  [{ "main.name": "x".repeat(191) }],
  [{ "main.timezone": "Kyiv" }],
  [{ "main.currency": "hryvnia" }],
  [{ "main.subdomain": "" }],
  [{ [webhook]: "chat" }],
])("refuses %j and stores nothing of the form", async (wrong) => {
  const owner = vorkan.person(["owner"]);
  const before = (await owner.get("/settings")).body;
  const answer = await save(owner, { "main.country": "PL", ...wrong });
  expect(faultsOf(answer)).toEqual({ status: 422, name: "validation", fields: Object.keys(wrong) });
  expect((await owner.get("/settings")).body).toEqual(before);
});

it("tells the feature when one of its settings has become another one", async () => {
  const person = vorkan.person(pets);
  await save(person, { "pets.allowed": true });
  changed.length = 0;
  for (const allowed of [true, false, false, "perhaps", true]) await save(person, { "pets.allowed": allowed, [webhook]: "" });
  await save(vorkan.person(), { "pets.allowed": false });
  expect(changed).toEqual([
    ["true", "false"],
    ["false", "true"],
  ]);
});

it("tells all pages but the one that saved", async () => {
  const person = vorkan.person(["settings.main.write"]);
  const [own, other] = await Promise.all([person.page("own"), vorkan.person().page("other")]);
  await save(person, { "main.country": "PL" }, "own");
  expect((await own.received()).length).toBe(0);
  expect((await other.received()).map((event) => event.name)).toEqual(["settings:item.update"]);
});
