import { afterAll, beforeAll, expect, test } from "vitest";
import { setSetting } from "../engine/settings.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let testing: Testing;
beforeAll(async () => void (testing = await startTesting()));
afterAll(() => testing.close());

const reads = "posts.module.read";
const writes = "posts.module.write";
const author = () => testing.person([reads, writes]);
const write = async (by: SignedIn, text: string): Promise<string> => (await by.post("/posts", { text })).body.result;
const react = (by: SignedIn, id: string, text: string) => by.post("/reactions", { text, entityId: id, entityType: "posts" });

async function shown(by: SignedIn, id: string) {
  const { data } = (await by.get(`/posts/${id}?relations=user,reactions,comments`)).body;
  return data.post[id];
}

test.each([
  ["its author", "author", [], { get: 200, patch: 200, delete: 200 }],
  ["another author", "other", [reads, writes], { get: 200, patch: 403, delete: 200 }],
  ["the owner", "other", ["owner"], { get: 200, patch: 200, delete: 200 }],
  ["a reader", "other", [reads], { get: 200, patch: 403, delete: 403 }],
  ["somebody without a key", "other", [], { get: 403, patch: 403, delete: 403 }],
] as const)("%s does with a post just what is due", async (_, who, keys, expected) => {
  const by = author();
  const id = await write(by, "Boat day");
  const person = who === "author" ? by : testing.person([...keys]);
  expect((await person.get(`/posts/${id}`)).status).toBe(expected.get);
  expect((await person.get("/posts?search=boat")).body.result?.includes(id) ?? false).toBe(expected.get === 200);
  expect((await react(person, id, "⛵")).status).toBe(expected.get);
  expect((await person.patch(`/posts/${id}`, { text: "Boat week" })).status).toBe(expected.patch);
  expect((await person.delete(`/posts/${id}`)).status).toBe(expected.delete);
});

test("an emoji is given once by each, counted for everybody, and taken back", async () => {
  const [one, other] = [author(), author()];
  const id = await write(one, "The sounder has read the whole bay");
  await react(other, id, "👏");
  await react(one, id, "🌊");
  await react(one, id, "👏");
  const counts = async (by: SignedIn) =>
    (await shown(by, id)).reactions.map((sum: { text: string; count: number; selfReaction: boolean }) => [
      sum.text,
      sum.count,
      sum.selfReaction,
    ]);
  expect(await counts(one)).toEqual([
    ["👏", 2, true],
    ["🌊", 1, true],
  ]);
  expect(await counts(other)).toEqual([
    ["👏", 2, true],
    ["🌊", 1, false],
  ]);
  await react(one, id, "👏");
  await react(one, id, "🌊");
  expect(await counts(one)).toEqual([["👏", 1, false]]);
});

test("open pages of those who read the wall hear of reactions", async () => {
  const [by, reader, stranger] = [author(), testing.person([reads]), testing.person()];
  const id = await write(by, "Coffee at four");
  const [page, closed] = [await reader.page("reader"), await stranger.page("stranger")];
  await react(by, id, "☕");
  await react(by, id, "☕");
  const told = (await page.received()).filter(({ name }) => name === "reactions:item.update");
  expect(told.map(({ payload }) => payload.data)).toMatchObject([
    { action: "relationCreate", entityId: id, entityType: "posts" },
    { action: "relationDelete", entityId: id, entityType: "posts" },
  ]);
  expect(await closed.received()).toEqual([]);
});

test.each(["", "word", "👏👏", "👏 ", "1", "<b>", 7, null])("a reaction of %j is refused, in words", async (text) => {
  const by = author();
  const { status, body } = await react(by, await write(by, "Hello"), text as string);
  expect([status, body.name]).toEqual([422, "error"]);
});

test("where reactions are switched off, new ones are refused and old ones can be taken back", async () => {
  const by = author();
  const id = await write(by, "Quiet, please");
  await react(by, id, "🤫");
  setSetting(testing.store, "posts.common.allowReactions", "false");
  expect((await react(by, id, "👏")).status).toBe(403);
  expect((await react(by, id, "🤫")).status).toBe(200);
  setSetting(testing.store, "posts.common.allowReactions", "true");
  expect((await shown(by, id)).reactions).toEqual([]);
});

test.each([
  [{ text: "  " }, "text"],
  [{ text: "a".repeat(5001) }, "text"],
  [{ text: "a", posterSize: "35" }, "posterSize"],
  [{ text: "a", posterAspectRatio: "2:1" }, "posterAspectRatio"],
  [{ text: "a", poster: "nothing" }, "poster"],
])("a post with a wrong member is refused", async (body, field) =>
  expect(faultsOf(await author().post("/posts", body))).toEqual({ status: 422, name: "validation", fields: [field] }),
);

test("a post is its writer's, whatever the form says, and without its picture has no frame", async () => {
  const [by, other] = [author(), author()];
  const { result } = (await by.post("/posts", { text: " Hi ", userId: other.id, posterSize: "50", posterAspectRatio: "1:1" })).body;
  expect(await shown(by, result)).toMatchObject({ text: "Hi", user: by.id, posterSize: "50" });
  await by.patch(`/posts/${result}`, { poster: null, userId: other.id });
  expect(await shown(by, result)).toMatchObject({ user: by.id, posterSize: null, posterAspectRatio: null });
});
