/*
 * Tests posts and their reactions through the API, against one server shared by the whole file.
 * The helpers create people, posts and reactions, and `getPost` reads a post back with its
 * relations. As the store is shared, each test creates its own people and posts, and a test that
 * changes a setting has to put it back.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { setSetting } from "../engine/settings.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let testing: Testing;
beforeAll(async () => void (testing = await startTesting()));
afterAll(() => testing.close());

const readPermission = "posts.module.read";
const writePermission = "posts.module.write";
/**
 * Signs in a new person on each call, so two calls give two different authors.
 */
const author = () => testing.person([readPermission, writePermission]);
const createPost = async (by: SignedIn, text: string): Promise<string> => (await by.post("/posts", { text })).body.result;
/**
 * Works as a switch: sending an emoji that the person has already added to the post removes it.
 */
const react = (by: SignedIn, id: string, text: string) => by.post("/reactions", { text, entityId: id, entityType: "posts" });

/**
 * The API returns reactions as sums whose `entity` is the id of a reaction record. Here the id is
 * replaced by the record, so that tests can compare emojis.
 */
async function getPost(by: SignedIn, id: string) {
  const { data } = (await by.get(`/posts/${id}?relations=user,reactions,comments`)).body;
  const reactions = data.post[id].reactions.map((sum: { entity: string }) => ({ ...sum, entity: data.reaction[sum.entity] }));
  return { ...data.post[id], reactions };
}

// The last column says who sends the requests: "author" stands for the post's creator, a list for
// a new person with those permissions. The right to write lets another author delete the post but
// not change its text.
test.each([
  ["its author", { get: 200, patch: 200, delete: 200 }, "author"],
  ["another author", { get: 200, patch: 403, delete: 200 }, [readPermission, writePermission]],
  ["the owner", { get: 200, patch: 200, delete: 200 }, ["owner"]],
  ["a reader", { get: 200, patch: 403, delete: 403 }, [readPermission]],
  ["a user without permission", { get: 403, patch: 403, delete: 403 }, []],
] as const)("requests for a post by %s return %j", async (_, expected, permissions) => {
  const by = author();
  const id = await createPost(by, "Boat day");
  const person = permissions === "author" ? by : testing.person([...permissions]);
  expect((await person.get(`/posts/${id}`)).status).toBe(expected.get);
  // A refused search has no `result`, so the fallback turns it into false.
  expect((await person.get("/posts?search=boat")).body.result?.includes(id) ?? false).toBe(expected.get === 200);
  expect((await react(person, id, "⛵")).status).toBe(expected.get);
  expect((await person.patch(`/posts/${id}`, { text: "Boat week" })).status).toBe(expected.patch);
  // Deletion comes last because the requests before it need the post.
  expect((await person.delete(`/posts/${id}`)).status).toBe(expected.delete);
});

test("each user can add an emoji once and remove it, and all users see the count", async () => {
  const [one, other] = [author(), author()];
  const id = await createPost(one, "The sounder has read the whole bay");
  await react(other, id, "👏");
  await react(one, id, "🌊");
  await react(one, id, "👏");
  // Reduces each sum to emoji, count and whether the person asking has reacted, so the last value
  // differs between viewers.
  const counts = async (by: SignedIn) =>
    (await getPost(by, id)).reactions.map((sum: { entity: { text: string }; count: number; selfReaction: boolean }) => [
      sum.entity.text,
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
  // Both calls take back earlier reactions. The other user's 👏 remains, and 🌊 disappears instead
  // of staying with a count of 0.
  await react(one, id, "👏");
  await react(one, id, "🌊");
  expect(await counts(one)).toEqual([["👏", 1, false]]);
});

test("a reaction can be read by readers of the post, and changed or removed only by its author", async () => {
  const [by, reader] = [author(), testing.person([readPermission])];
  const id = await createPost(by, "Tea or coffee?");
  const path = `/reactions/${(await react(by, id, "☕")).body.result}`;
  await react(by, id, "👏");
  expect((await reader.get(path)).status).toBe(200);
  expect((await testing.person().get(path)).status).toBe(403);
  // The requests are wrapped in functions so that they run one after the other.
  for (const request of [() => reader.patch(path, { text: "🍵" }), () => reader.delete(path)]) expect((await request()).status).toBe(403);
  const emojis = async () => (await getPost(reader, id)).reactions.map((sum: { entity: { text: string } }) => sum.entity.text);
  // The same person already has 👏 on this post, so changing ☕ into it would make a duplicate.
  expect((await by.patch(path, { text: "👏" })).status).toBe(422);
  expect((await by.patch(path, { text: "🍵" })).status).toBe(200);
  // The changed reaction keeps its place before 👏.
  expect(await emojis()).toEqual(["🍵", "👏"]);
  expect((await by.delete(path)).status).toBe(200);
  expect(await emojis()).toEqual(["👏"]);
});

test("open pages of the wall's readers receive events about reactions", async () => {
  const [by, reader, outsider] = [author(), testing.person([readPermission]), testing.person()];
  const id = await createPost(by, "Coffee at four");
  const [page, outsiderPage] = [await reader.page("reader"), await outsider.page("stranger")];
  await react(by, id, "☕");
  // The repeated emoji removes the reaction, hence the `relationDelete` event below.
  await react(by, id, "☕");
  const events = (await page.received()).filter(({ name }) => name === "reactions:item.update");
  expect(events.map(({ payload }) => payload.data)).toMatchObject([
    { action: "relationCreate", entityId: id, entityType: "posts" },
    { action: "relationDelete", entityId: id, entityType: "posts" },
  ]);
  expect(await outsiderPage.received()).toEqual([]);
});

// Exactly one emoji is accepted. "1" is worth testing because digits have the Unicode property
// Emoji, so a check of that property alone would let it pass.
test.each(["", "word", "👏👏", "👏 ", "1", "<b>", 7, null])("a reaction of %j is rejected with a message", async (text) => {
  const by = author();
  const { status, body } = await react(by, await createPost(by, "Hello"), text as string);
  expect([status, body.name]).toEqual([422, "error"]);
});

test("if reactions are disabled, new ones are rejected, and existing ones can be removed", async () => {
  const by = author();
  const id = await createPost(by, "Quiet, please");
  await react(by, id, "🤫");
  setSetting(testing.store, "posts.common.allowReactions", "false");
  expect((await react(by, id, "👏")).status).toBe(403);
  // The same emoji again is a removal, which the setting does not block.
  expect((await react(by, id, "🤫")).status).toBe(200);
  // Later tests use the same store, so the setting must be restored.
  setSetting(testing.store, "posts.common.allowReactions", "true");
  expect((await getPost(by, id)).reactions).toEqual([]);
});

test.each([
  [{ text: "  " }, "text"],
  [{ text: "a".repeat(5001) }, "text"],
  [{ text: "a", posterSize: "35" }, "posterSize"],
  [{ text: "a", posterAspectRatio: "2:1" }, "posterAspectRatio"],
  [{ text: "a", poster: "nothing" }, "poster"],
])("a post with an invalid property is rejected", async (body, field) =>
  expect(errorsOf(await author().post("/posts", body))).toEqual({ status: 422, name: "validation", fields: [field] }),
);

test("a post belongs to the user who creates it, even if a request names another one", async () => {
  const [by, other] = [author(), author()];
  const { result } = (await by.post("/posts", { text: " Hi ", userId: other.id })).body;
  expect(await getPost(by, result)).toMatchObject({ text: "Hi", user: by.id });
  // The foreign `userId` is ignored here as well, while the text is changed.
  await by.patch(`/posts/${result}`, { text: "Hello", userId: other.id });
  expect(await getPost(by, result)).toMatchObject({ text: "Hello", user: by.id });
});

test("removing the image of a post also removes its size and aspect ratio", async () => {
  const by = author();
  const { result } = (await by.post("/posts", { text: "Hi", posterSize: "50", posterAspectRatio: "1:1" })).body;
  expect(await getPost(by, result)).toMatchObject({ posterSize: "50", posterAspectRatio: "1:1" });
  // The post never had an image: sending `poster: null` is enough to clear both values.
  await by.patch(`/posts/${result}`, { poster: null });
  expect(await getPost(by, result)).toMatchObject({ posterSize: null, posterAspectRatio: null });
});
