import { expect, test } from "vitest";
import { getAllPages } from "./allPages.ts";
import { httpClient } from "./http.ts";

test("a complete list is loaded from a server with smaller pages than requested", async () => {
  const stored = ["ada", "olha", "petro", "marko", "vira"];
  httpClient.send = async (config) => {
    const { page } = config.params as { page: number };
    const result = stored.slice((page - 1) * 2, page * 2);
    const tag = Object.fromEntries(result.map((id) => [id, { id }]));
    return { config, data: { data: { tag }, result, meta: { total: stored.length } }, status: 200, headers: {} };
  };
  const { entities, result } = await getAllPages(["tags"], {});
  expect(result).toEqual(stored);
  expect(Object.keys(entities.tag!)).toEqual(stored);
});
