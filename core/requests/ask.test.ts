import type { AxiosResponse } from "axios";
import { expect, test } from "vitest";
import { get, patch, post, remove } from "./ask.ts";
import { httpClient } from "./http.ts";

httpClient.defaults.baseURL = "/api";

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
  httpClient.defaults.adapter = async (config) => ({ config, data }) as AxiosResponse;
  expect(await get(["loans", "a"])).toEqual(reply);
});

test("no piece of an address leads elsewhere, and what is not asked for stays away", async () => {
  const asked: unknown[] = [];
  httpClient.defaults.adapter = async (config) => {
    asked.push([config.method, httpClient.getUri(config).split("/api")[1], config.data]);
    return { config, data: {} } as AxiosResponse;
  };
  await get(["loans", "a/b?c=d"], { params: { relations: [], page: 0, filters: { open: false } } });
  await post(["loans", "a", "approve"]);
  await patch(["loans", "a"], { note: "ü" });
  await remove(["loans"], { ids: ["a"] });
  expect(asked).toEqual([
    ["get", "/loans/a%2Fb%3Fc%3Dd?page=0&open=false", undefined],
    ["post", "/loans/a/approve", undefined],
    ["patch", "/loans/a", '{"note":"ü"}'],
    ["delete", "/loans", '{"ids":["a"]}'],
  ]);
});
