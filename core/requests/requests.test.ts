// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from "vitest";
import { recordsSlice } from "../records/recordsSlice.ts";
import { stubBrowser } from "../testing/page.ts";
import { capabilities } from "#common/capabilities.ts";
import { updateCapabilities } from "./capabilities.ts";
import { applyRemoteChange, get, registerDeletions, registerRemoteChange, patch, post, remove } from "./requests.ts";
import { httpClient } from "./http.ts";
import { requestUrl, HttpClient, HttpFailure } from "./HttpClient.ts";

stubBrowser("http://vorkan.test");
// Tests replace the capabilities, which are shared by the module, so each one starts with the full
// set again.
beforeEach(() => updateCapabilities({ core: { capabilities: [...capabilities] } }));

/**
 * Marks an action as fulfilled, so that a response can be passed to the reducer without a store.
 */
const fulfilled = { requestStatus: "fulfilled", requestId: "1" };
const loan = { loan: { a: { id: "a" } } };

// Each row has a body and its parsed form. Data that is no set of records moves to `result`. In
// the last row, the nested skill becomes a record of its own, and the row refers to it by id.
test.each([
  ["a record", { data: loan, result: "a" }, { entities: loan, result: "a" }],
  ["no record", { data: {}, result: null }, { entities: {}, result: null }],
  ["a number", { data: 5, result: null }, { entities: {}, result: 5 }],
  [
    "other data than records",
    { data: { link: "/x/a" }, meta: { total: 1 } },
    { entities: {}, result: { link: "/x/a" }, meta: { total: 1 } },
  ],
  ["no body", "", { entities: {} }],
  [
    "a link to a form",
    { data: { token: { a: { id: "a", surveys: ["exit"], quizzes: [] } } }, result: "a" },
    { entities: { token: { a: expect.objectContaining({ id: "a", surveyId: "exit", quizId: null }) } }, result: "a" },
  ],
  [
    "a candidate's skill",
    { data: { skill: { row: { id: "row", skill: { id: "sql", name: "SQL" }, range: null } } }, result: "row" },
    {
      entities: {
        skill: { sql: { id: "sql", name: "SQL" } },
        candidatesSkill: { row: { id: "row", skill: "sql", skillId: "sql", range: null, rangeId: null } },
      },
      result: "row",
    },
  ],
])("parses a response with %s", async (_, data, expected) => {
  // Replaces the transport of the shared client, so the body reaches the parser without a network.
  httpClient.send = async (config) => ({ config, data, status: 200, headers: {} });
  expect(await get(["loans", "a"])).toEqual(expected);
});

test.each([
  ["a login page of the network is no response", 200, undefined],
  ["an error page of a proxy has its status", 502, 502],
])("%s", async (_, status, expected) => {
  vi.spyOn(globalThis, "fetch").mockResolvedValueOnce(new Response("<html>", { status }));
  // The tests above have replaced `send` of the shared client, so a new one is needed to reach the
  // mocked `fetch`. The `catch` turns the rejection into a value to inspect.
  const failure: HttpFailure = await new HttpClient().post("/loans").catch((error) => error);
  expect(failure).toBeInstanceOf(HttpFailure);
  expect(failure.response?.status).toBe(expected);
});

test("encodes path segments, and omits empty parameters", async () => {
  const requests: unknown[] = [];
  httpClient.send = async (config) => {
    requests.push([config.method, requestUrl(config).split("/api")[1], config.data]);
    return { config, data: {}, status: 200, headers: {} };
  };
  // The slash in the id must not start another segment. The empty relations are dropped, but 0 and
  // false are values and stay.
  await get(["loans", "a/b?c=d"], { params: { relations: [], page: 0, filters: { open: false } } });
  await post(["loans", "a", "approve"]);
  await patch(["loans", "a"], { note: "ü" });
  await remove(["loans"], { ids: ["a"] });
  expect(requests).toEqual([
    ["get", "/loans/a%2Fb%3Fc%3Dd?page=0&open=false", undefined],
    ["post", "/loans/a/approve", undefined],
    ["patch", "/loans/a", { note: "ü" }],
    ["delete", "/loans", { ids: ["a"] }],
  ]);
});

test("a response that was pending during changes and deletions by this page reverts neither", async () => {
  // The executor runs immediately, so `respond` is the real resolver before any request starts.
  let respond = () => {};
  const pending = new Promise<void>((resolve) => (respond = resolve));
  const loans = Object.fromEntries(["a", "b", "c"].map((id) => [id, { id, note: "old" }]));
  httpClient.send = async (config) => {
    const isList = config.method === "get";
    // Only the list waits. The change and the deletion get their answers while it is pending.
    if (isList) await pending;
    const data = isList
      ? { data: { loan: loans }, result: ["a", "b", "c"], meta: { total: 9 } }
      : { data: {}, result: config.url.slice(-1) };
    return { config, data, status: 200, headers: {} };
  };
  // Not awaited, because the list must be requested before the changes below.
  const list = get<string[]>(["loans"]);
  await patch(["loans", "a"], { note: "new" });
  await remove(["loans", "b"]);
  respond();
  const response = await list;
  // The deleted "b" leaves the result and lowers the total from 9 to 8. The changed "a" stays, but
  // is marked as outdated.
  expect(response).toMatchObject({ result: ["a", "c"], meta: { total: 8 }, outdatedIds: new Set(["a"]) });
  const { reducer } = recordsSlice;
  // The store already has the new note of "a". The reducer must keep it despite the old one in the
  // response, and still add "c".
  const state = reducer({ loan: { a: { id: "a", note: "new" } } } as never, { type: "x/fulfilled", payload: response, meta: fulfilled });
  expect(state).toMatchObject({ loan: { a: { note: "new" }, c: { note: "old" } } });
  expect(state).not.toHaveProperty("loan.b");
});

test("records that others changed during a request are reloaded, and deleted ones are removed", async () => {
  const pending = Promise.withResolvers<void>();
  const loans = Object.fromEntries(["d", "e", "f"].map((id) => [id, { id }]));
  httpClient.send = async (config) => {
    await pending.promise;
    return { config, data: { data: { loan: loans }, result: ["d", "e", "f"] }, status: 200, headers: {} };
  };
  const reloads = { d: vi.fn<() => void>(), e: vi.fn<() => void>(), f: vi.fn<() => void>() };
  // The request starts after this change, so its response includes it.
  registerRemoteChange("f", reloads.f);
  const list = get<string[]>(["loans"]);
  applyRemoteChange("d", reloads.d);
  // A change followed by a deletion: "e" must leave the result, and its reload must not run.
  registerRemoteChange("e", reloads.e);
  registerDeletions(["e"]);
  pending.resolve();
  expect(await list).toMatchObject({ result: ["d", "f"], outdatedIds: new Set(["d"]) });
  // Once immediately, and once after the response.
  await expect.poll(() => reloads.d).toHaveBeenCalledTimes(2);
  expect(reloads.e).not.toHaveBeenCalled();
  expect(reloads.f).not.toHaveBeenCalled();
});

/** Returns for each request the index of the first one with the same key. */
const firstWithSameKey = (keys: (string | null)[]) => keys.map((key) => keys.indexOf(key));

test.each([post, patch])("a request is repeated with the same idempotency key until it gets a response", async (send) => {
  const keys: (string | null)[] = [];
  let isOnline = false;
  httpClient.send = async (config) => {
    // Recorded before the failure, so that attempts without a response count too.
    keys.push(config.headers.get("idempotency-key"));
    if (!isOnline) throw new HttpFailure("Network Error", { config });
    return { config, data: { data: loan, result: "a" }, status: 200, headers: {} };
  };
  for (const note of ["one", "one", "two"]) await expect(send(["loans"], { note })).rejects.toThrow("Network Error");
  isOnline = true;
  // The first of these requests gets a response, so the second is a new one.
  for (const note of ["one", "one"]) await send(["loans"], { note });
  // Both failed "one" share key 0, and "two" has its own. Once online, "one" repeats key 0 and
  // gets a response, so the last "one" starts with a new key at index 4.
  expect(firstWithSameKey(keys)).toEqual([0, 0, 2, 0, 4]);

  // After the deletion of a record, an equal one is created by a new request.
  await remove(["loans", "a"]);
  // The deletion took index 5. The failed "two" at index 2 would otherwise be repeated with its
  // old key, but this request has a new one at index 6.
  await send(["loans"], { note: "two" });
  expect(firstWithSameKey(keys).at(-1)).toBe(6);
});

test("a server without capabilities gets no headers that it may not allow", async () => {
  updateCapabilities({ core: { languages: ["en"] } });
  const headers: string[] = [];
  httpClient.send = async (config) => {
    // Collects the names from both requests, so a single header on either of them fails the test.
    headers.push(...config.headers.keys());
    return { config, data: { data: loan, result: "a" }, status: 200, headers: {} };
  };
  await post(["loans"], {});
  await patch(["loans", "a"], {}, { baseVersion: "2027-01-02" });
  expect(headers).toEqual([]);
});

test("a deletion without a response has succeeded if its repetition finds no record", async () => {
  // Undefined stands for a lost response, which `send` turns into a failure without a status.
  const statuses = [404, undefined, 404, 404];
  httpClient.send = async (config) => {
    const status = statuses.shift();
    if (!status) throw new HttpFailure("Network Error", { config });
    return { config, data: {}, status, headers: {} };
  };
  const removeLoan = () =>
    remove(["loans", "a"]).then(
      ({ result }) => result,
      () => "refused",
    );
  // The calls run one after another. The first 404 is refused, as no deletion came before it. The
  // second call gets no response, so the 404 of the third confirms the deletion and returns "a".
  // That settles it, and the fourth is refused again.
  expect([await removeLoan(), await removeLoan(), await removeLoan(), await removeLoan()]).toEqual(["refused", "refused", "a", "refused"]);
});

test("typing in the form after a lost response, or anywhere after the form was closed, starts a new request", async () => {
  const keys: (string | null)[] = [];
  httpClient.send = async (config) => {
    keys.push(config.headers.get("idempotency-key"));
    throw new HttpFailure("Network Error", { config });
  };
  document.body.innerHTML = "<input id='search'><form><input id='note'></form>";
  const send = () => post(["comments"], { text: "ok" }).catch(() => {});
  const typeIn = (id: string) => document.getElementById(id)!.dispatchEvent(new Event("input", { bubbles: true }));
  // The first request is sent while the focus is in the form, which is how a user would submit it.
  document.getElementById("note")!.focus();
  await send();
  typeIn("search");
  await send();
  typeIn("note");
  await send();
  document.querySelector("form")!.remove();
  typeIn("search");
  await send();
  // Typing in the search field keeps key 0 while the form is open. Typing in the note starts key
  // 2. After the form is removed, even the search field leads to a new key, 3.
  expect(firstWithSameKey(keys)).toEqual([0, 0, 2, 3]);

  // Selecting the same file again fires an input event too, and creates an equal File object. The request stays the same.
  const sendFile = () => {
    const body = new FormData();
    // The fixed time matters: by default a file gets the current time, and the two files could
    // differ.
    body.append("files", new File(["cv"], "cv.pdf", { lastModified: 1 }));
    return post(["files"], body).catch(() => {});
  };
  await sendFile();
  typeIn("search");
  await sendFile();
  // The four comments took indexes 0 to 3, so these are the two uploads.
  expect(keys[4]).toBe(keys[5]);
});
