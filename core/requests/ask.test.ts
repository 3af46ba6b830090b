// @vitest-environment jsdom
import { expect, test, vi } from "vitest";
import { recordsSlice } from "../records/recordsSlice.ts";
import { openPage } from "../testing/page.ts";
import { followNews, get, noteDeletions, noteNews, patch, post, remove } from "./ask.ts";
import { httpClient } from "./http.ts";
import { addressOfRequest, HttpFailure } from "./HttpClient.ts";

openPage("http://vorkan.test");

/**
 * Handmade `meta` for an action passed straight to the reducer, in the shape that Redux Toolkit
 * gives a fulfilled thunk.
 */
const fulfilled = { requestStatus: "fulfilled", requestId: "1" };
const loan = { loan: { a: { id: "a" } } };

// `ask` tells the cases apart by `result === undefined`. Null is therefore a result, and `data`
// stays the records, while without `result` the `data` itself becomes the result. An empty body
// has none of the properties, and `toEqual` ignores the undefined ones that remain.
test.each([
  ["a record", { data: loan, result: "a" }, { entities: loan, result: "a" }],
  ["that there is none", { data: {}, result: null }, { entities: {}, result: null }],
  [
    "something else than records",
    { data: { link: "/x/a" }, meta: { total: 1 } },
    { entities: {}, result: { link: "/x/a" }, meta: { total: 1 } },
  ],
  ["nothing", "", { entities: {} }],
])("a reply tells of %s", async (_, data, reply) => {
  // The client is shared by the tests and nothing restores `send`, so every test assigns its own.
  httpClient.send = async (config) => ({ config, data, status: 200, headers: {} });
  expect(await get(["loans", "a"])).toEqual(reply);
});

test("no piece of an address leads elsewhere, and what is not asked for stays away", async () => {
  const asked: unknown[] = [];
  httpClient.send = async (config) => {
    asked.push([config.method, addressOfRequest(config).split("/api")[1], config.data]);
    return { config, data: {}, status: 200, headers: {} };
  };
  // The slash and question mark in the id are encoded, so it remains one segment. The empty list
  // is dropped from the query, but 0 and false are values and stay.
  await get(["loans", "a/b?c=d"], { params: { relations: [], page: 0, filters: { open: false } } });
  await post(["loans", "a", "approve"]);
  await patch(["loans", "a"], { note: "ü" });
  await remove(["loans"], { ids: ["a"] });
  expect(asked).toEqual([
    ["get", "/loans/a%2Fb%3Fc%3Dd?page=0&open=false", undefined],
    ["post", "/loans/a/approve", undefined],
    ["patch", "/loans/a", { note: "ü" }],
    ["delete", "/loans", { ids: ["a"] }],
  ]);
});

// The counter in `ask.ts` runs on from the test before, which leaves it at 3 with a deletion of
// "a" under 3. The list is requested at 3, the patch of "a" becomes 4 and the deletion of "b" 5.
// Numbers above 3 count as newer, so "a" is outdated, "b" is gone, and the earlier deletion of "a"
// has no effect.
test("an answer that was on its way while this page changed and deleted records brings neither back", async () => {
  let answer = () => {};
  const known = new Promise<void>((resolve) => (answer = resolve));
  const loans = Object.fromEntries(["a", "b", "c"].map((id) => [id, { id, note: "old" }]));
  httpClient.send = async (config) => {
    // Holds back the list alone, so that the patch and the deletion finish while it is pending.
    if (config.method === "get") await known;
    const isList = config.method === "get";
    const data = isList
      ? { data: { loan: loans }, result: ["a", "b", "c"], meta: { total: 9 } }
      : { data: {}, result: config.url.slice(-1) };
    return { config, data, status: 200, headers: {} };
  };
  // Not awaited yet: `ask` reads the counter synchronously during this call, before the changes
  // below raise it.
  const list = get<string[]>(["loans"]);
  await patch(["loans", "a"], { note: "new" });
  await remove(["loans", "b"]);
  answer();
  const reply = await list;
  expect(reply).toMatchObject({ result: ["a", "c"], meta: { total: 8 }, older: new Set(["a"]) });
  const { reducer } = recordsSlice;
  // The reducer has to keep its own "a", which `older` names, and still add "c". "b" is already
  // missing from the payload.
  const state = reducer({ loan: { a: { id: "a", note: "new" } } } as never, { type: "x/fulfilled", payload: reply, meta: fulfilled });
  expect(state).toMatchObject({ loan: { a: { note: "new" }, c: { note: "old" } } });
  expect(state).not.toHaveProperty("loan.b");
});

test("what colleagues changed while an answer was on its way is loaded again, and what they deleted stays away", async () => {
  const known = Promise.withResolvers<void>();
  const loans = Object.fromEntries(["d", "e", "f"].map((id) => [id, { id }]));
  httpClient.send = async (config) => {
    await known.promise;
    return { config, data: { data: { loan: loans }, result: ["d", "e", "f"] }, status: 200, headers: {} };
  };
  const reloads = { d: vi.fn<() => void>(), e: vi.fn<() => void>(), f: vi.fn<() => void>() };
  // Noted before the list is requested, so its number equals the request's and is not greater. The
  // response counts as including this change, and "f" is not reloaded.
  noteNews("f", reloads.f);
  const list = get<string[]>(["loans"]);
  followNews("d", reloads.d);
  noteNews("e", reloads.e);
  // Also drops the news about "e", as reloading a deleted record would be pointless.
  noteDeletions(["e"]);
  known.resolve();
  expect(await list).toMatchObject({ result: ["d", "f"], older: new Set(["d"]) });
  // The first call comes from `followNews` itself, the second from a timer that `ask` sets once
  // the response is there, hence the polling.
  await expect.poll(() => reloads.d).toHaveBeenCalledTimes(2);
  expect(reloads.e).not.toHaveBeenCalled();
  expect(reloads.f).not.toHaveBeenCalled();
});

test.each([post, patch])("what got no answer is sent again under the same mark, and anything else under one of its own", async (send) => {
  const marks: (string | null)[] = [];
  let isOnline = false;
  httpClient.send = async (config) => {
    marks.push(config.headers.get("idempotency-key"));
    // A failure without `response` means that the outcome is unknown, which is what makes
    // `sendOnce` keep the key.
    if (!isOnline) throw new HttpFailure("Network Error", { config });
    return { config, data: { data: loan, result: "a" }, status: 200, headers: {} };
  };
  for (const note of ["one", "one", "two"]) await expect(send(["loans"], { note })).rejects.toThrow("Network Error");
  isOnline = true;
  for (const note of ["one", "one"]) await send(["loans"], { note });
  // Each number is the position where that key first appeared. The third "one" still reuses key 0
  // and succeeds, which uses the key up, so the fourth gets a new one.
  expect(marks.map((mark) => marks.indexOf(mark))).toEqual([0, 0, 2, 0, 4]);

  // another user deleted the created record, and the user creates it again
  await remove(["loans", "a"]);
  // "two" was still unanswered under key 2, but deleting `/loans/a` forgets unanswered requests to
  // `/loans`. The deletion itself fills position 5, so the new key is at 6.
  await send(["loans"], { note: "two" });
  expect(marks.indexOf(marks.at(-1)!)).toBe(6);
});

test("a deletion that got no answer is done once it is sent again and finds nothing", async () => {
  // The first 404 is a plain refusal. The lost response is remembered, so the next 404 counts as
  // success and clears that memory, and the last one is a refusal again.
  const answers = [404, undefined, 404, 404];
  httpClient.send = async (config) => {
    const status = answers.shift();
    if (!status) throw new HttpFailure("Network Error", { config });
    return { config, data: {}, status, headers: {} };
  };
  const press = () =>
    remove(["loans", "a"]).then(
      ({ result }) => result,
      () => "refused",
    );
  // The calls run one after another, because each outcome depends on what the previous call left
  // behind.
  expect([await press(), await press(), await press(), await press()]).toEqual(["refused", "refused", "a", "refused"]);
});

test("whoever types on in the form whose request got no answer, or in the next one, sends something new", async () => {
  const marks: (string | null)[] = [];
  httpClient.send = async (config) => {
    marks.push(config.headers.get("idempotency-key"));
    throw new HttpFailure("Network Error", { config });
  };
  document.body.innerHTML = "<input id='search'><form><input id='note'></form>";
  const send = () => post(["comments"], { text: "ok" }).catch(() => {});
  const typeIn = (id: string) => document.getElementById(id)!.dispatchEvent(new Event("input", { bubbles: true }));
  // `sendOnce` finds the form through the focused element, so the focus must be set before
  // sending.
  document.getElementById("note")!.focus();
  await send();
  typeIn("search");
  await send();
  typeIn("note");
  await send();
  document.querySelector("form")!.remove();
  typeIn("search");
  await send();
  // Typing in the search field, outside the connected form, keeps the key. Typing in the form
  // drops it, and once the form is removed, typing anywhere does.
  expect(marks.map((mark) => marks.indexOf(mark))).toEqual([0, 0, 2, 3]);

  // Selecting a file again creates an equal File object.
  const sendFile = () => {
    const body = new FormData();
    // The fixed `lastModified` matters: files are compared by name, size and this time, which
    // would otherwise default to the current one.
    body.append("files", new File(["cv"], "cv.pdf", { lastModified: 1 }));
    return post(["files"], body).catch(() => {});
  };
  await sendFile();
  typeIn("search");
  await sendFile();
  expect(marks[4]).toBe(marks[5]);
});
