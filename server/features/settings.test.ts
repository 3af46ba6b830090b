/*
 * Starts a company with an additional feature that declares two settings, then reads and saves
 * settings as visitors and as users with different permissions. Values are stored directly at
 * first and later changed through the route, and the tests run on the same store. Each test
 * therefore compares with a fresh reading or first brings a setting to a known value.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import type { Permission } from "#common/permissions/index.ts";
import { flag, text } from "#common/record.ts";
import { setSetting } from "../engine/settings.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

/**
 * Both are required to change a setting of pets, so a user with just one of them is refused.
 */
const petPermissions: Permission[] = ["settings.modules.write", "positions.module.read"];
const changes: string[][] = [];
const webhook = "pets.discord.webhook.url";

let vorkan: Testing;
beforeAll(async () => {
  const settings = {
    "pets.allowed": {
      write: petPermissions,
      field: flag(),
      // Records the old value first, although the callback receives the new one first.
      onChange: (value: string, _call: unknown, before: string) => void changes.push([before, value]),
    },
    [webhook]: { write: petPermissions, field: text({ format: "url" }) },
  };
  vorkan = await startTesting({}, [{ settings }]);
  // no feature declares the setting of birds any more
  const stored = {
    "main.name": "Vorkan",
    "main.country": "UA",
    [webhook]: "https://chat.test/secret",
    "birds.discord.webhook.url": "https://x",
  };
  // Storing directly needs no declaration, so the webhook of birds gets in too. Its key marks it
  // as secret, and without a declaration nobody counts as able to change it, so not even the owner
  // sees it.
  for (const [key, value] of Object.entries(stored)) setSetting(vorkan.store, key, value);
});
afterAll(() => vorkan.close());

const save = (person: SignedIn, values: Record<string, unknown>, page = "") =>
  person.put("/settings", { data: Object.entries(values).map(([key, value]) => ({ key, value })) }, { "x-sse-id": page });

describe("reading settings", () => {
  // Besides the stored ones, every company has its subdomain and the settings with default values.
  const publicKeys = ["main.country", "main.name", "main.subdomain", "posts.common.allowComments", "posts.common.allowReactions"];
  it.each([
    ["a colleague", [], publicKeys],
    ["a user with one of two required permissions", petPermissions.slice(1), publicKeys],
    ["a user who can change the webhook", petPermissions, [...publicKeys, webhook]],
    ["the owner", ["owner"], [...publicKeys, webhook]],
  ])("%s gets all settings except webhooks that they cannot change", async (_, permissions, keys) => {
    const { body } = await vorkan.person(permissions).get("/settings");
    expect(body.result.sort()).toEqual(keys.toSorted());
    expect(body.meta.core.languages).toContain("ua");
  });

  it("a visitor gets only the company's name, and an expired session is rejected", async () => {
    const { status, body } = await vorkan.visitor.get("/settings");
    expect([status, body.data]).toEqual([200, { settings: { "main.name": { key: "main.name", value: "Vorkan" } } }]);
    // The header alone decides that this is not a visitor. An old token gives 401 and not the
    // short list for visitors.
    expect((await vorkan.visitor.get("/settings", { Authorization: "Bearer old" })).status).toBe(401);
  });
});

it.each([
  [["settings.main.write"], { "main.name": " Nova ", "main.currency": "EUR" }, { "main.name": "Nova", "main.currency": "EUR" }],
  [["settings.main.write"], { "main.country": "", "pets.allowed": true }, { "main.country": "" }],
  [petPermissions, { "main.name": "Mine", "pets.allowed": true, [webhook]: "" }, { "pets.allowed": "true", [webhook]: "" }],
  [["all"], { "main.subdomain": "stolen", "main.unknown": "x", constructor: "x" }, {}],
])("a user with %j who sends %j changes %j", async (permissions, sent, expected) => {
  // The owner serves as the observer, because they can read the webhook as well, which the person
  // under test may not.
  const [person, owner] = [vorkan.person(permissions), vorkan.person(["owner"])];
  const { settings: before } = (await owner.get("/settings")).body.data;
  const response = await save(person, sent);
  // Settings that the user may not change are skipped silently as long as one accepted setting
  // remains. If none does, the request gets 403. "constructor" is unknown like any other
  // undeclared key, since declarations are looked up in a Map.
  expect(response.status).toBe(Object.keys(expected).length > 0 ? 200 : 403);
  const records = Object.entries(expected).map(([key, value]) => [key, { key, value }]);
  // Comparing everything shows that the skipped settings kept their values. Stored values are
  // text: " Nova " becomes "Nova", and true becomes "true".
  expect((await owner.get("/settings")).body.data.settings).toEqual({ ...before, ...Object.fromEntries(records) });
  // the client deletes settings that a response lacks
  if (response.status === 200) expect(response.body.data).toEqual((await person.get("/settings")).body.data);
});

it.each([
  [{ "main.name": "  " }],
  [{ "main.name": "x".repeat(191) }],
  [{ "main.timezone": "Kyiv" }],
  [{ "main.currency": "hryvnia" }],
  [{ "main.subdomain": "" }],
  [{ [webhook]: "chat" }],
])("rejects %j and saves nothing", async (invalidValues) => {
  const owner = vorkan.person(["owner"]);
  const before = (await owner.get("/settings")).body;
  // The valid country comes first on purpose of the comparison below: all values are read before
  // any is stored, so one error must keep "PL" out as well.
  const response = await save(owner, { "main.country": "PL", ...invalidValues });
  expect(errorsOf(response)).toEqual({ status: 422, name: "validation", fields: Object.keys(invalidValues) });
  expect((await owner.get("/settings")).body).toEqual(before);
});

it("notifies the feature when one of its settings has changed", async () => {
  const person = vorkan.person(petPermissions);
  await save(person, { "pets.allowed": true });
  // Drops what the preparing save recorded. The array is emptied in place, because the callback
  // holds on to this one.
  changes.length = 0;
  // Starting from "true", the first value changes nothing, false is a change, its repetition is
  // not, "perhaps" is rejected, and the last true is a change again. That makes two entries from
  // five requests.
  for (const allowed of [true, false, false, "perhaps", true]) await save(person, { "pets.allowed": allowed, [webhook]: "" });
  await save(vorkan.person(), { "pets.allowed": false });
  expect(changes).toEqual([
    ["true", "false"],
    ["false", "true"],
  ]);
});

it("notifies all pages except the one that saved", async () => {
  const person = vorkan.person(["settings.main.write"]);
  const [own, other] = await Promise.all([person.page("own"), vorkan.person().page("other")]);
  // The country must differ from the stored one, since a save without a change sends no event.
  await save(person, { "main.country": "PL" }, "own");
  expect((await own.received()).length).toBe(0);
  // The second person needs no permission for settings to be told, and one save gives one event.
  expect((await other.received()).map((event) => event.name)).toEqual(["settings:item.update"]);
});
