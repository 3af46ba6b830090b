import { expect, test } from "vitest";
import { openPage } from "../testing/page.ts";
import { get, patch, post, remove } from "./ask.ts";
import { httpClient } from "./http.ts";
import { addressOfRequest, HttpFailure } from "./HttpClient.ts";

openPage("http://vorkan.test");

const loan = { loan: { a: { id: "a" } } };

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
  httpClient.send = async (config) => ({ config, data, status: 200, headers: {} });
  expect(await get(["loans", "a"])).toEqual(reply);
});

test("no piece of an address leads elsewhere, and what is not asked for stays away", async () => {
  const asked: unknown[] = [];
  httpClient.send = async (config) => {
    asked.push([config.method, addressOfRequest(config).split("/api")[1], config.data]);
    return { config, data: {}, status: 200, headers: {} };
  };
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

test.each([post, patch])("what got no answer is sent again under the same mark, and anything else under one of its own", async (send) => {
  const marks: (string | null)[] = [];
  let isOnline = false;
  httpClient.send = async (config) => {
    marks.push(config.headers.get("idempotency-key"));
    if (!isOnline) throw new HttpFailure("Network Error", { config });
    return { config, data: { data: loan, result: "a" }, status: 200, headers: {} };
  };
  for (const note of ["one", "one", "two"]) await expect(send(["loans"], { note })).rejects.toThrow("Network Error");
  isOnline = true;
  for (const note of ["one", "one"]) await send(["loans"], { note });
  expect(marks.map((mark) => marks.indexOf(mark))).toEqual([0, 0, 2, 0, 4]);
});
