/*
 * Replaces `httpClient.send` with a paged server in memory and checks that lists arrive complete,
 * in order and without duplicates. The counter and the hook are reset before each test, but
 * `stored` is shared, so a test that changes it has to restore it.
 */
import { beforeEach, expect, test } from "vitest";
import { getAllPages, getPage } from "./allPages.ts";
import { httpClient } from "./http.ts";

/** A server that limits its pages to 20 rows. */
const limit = 20;
const stored = Array.from({ length: 70 }, (_, index) => `tag ${index}`);
let requestCount = 0;
let afterRequest: () => void;

beforeEach(() => {
  requestCount = 0;
  afterRequest = () => {};
  httpClient.send = async (config) => {
    requestCount += 1;
    const { page, perPage } = config.params as { page: number; perPage: number };
    const size = Math.min(perPage, limit);
    const result = stored.slice((page - 1) * size, page * size);
    const total = stored.length;
    // Runs after the rows and the total are read, so a change made here shows only in later
    // requests.
    afterRequest();
    const tag = Object.fromEntries(result.map((id) => [id, { id }]));
    return { config, data: { data: { tag }, result, meta: { total } }, status: 200, headers: {} };
  };
});

test("a complete list is loaded from a server with smaller pages than requested", async () => {
  const { entities, result } = await getAllPages(["tags"], {});
  expect(result).toEqual(stored);
  expect(Object.keys(entities.tag!)).toEqual(stored);
});

// With 20 rows per response, 50 rows take three requests, and the last 10 of the 60 loaded rows
// are cut off.
test.each([
  ["has all requested rows", { page: 1, perPage: 50 }, [0, 50], 3],
  ["ends with the list", { page: 1, perPage: 100 }, [0, 70], 4],
  ["is loaded with one request if it has a usual size", { page: 1, perPage: 10 }, [0, 10], 1],
  ["is not the first, and loaded with one request", { page: 2, perPage: 100 }, [20, 40], 1],
] as const)("a page %s", async (_, params, [start, end], expectedRequests) => {
  const { entities, result } = await getPage(["tags"], params, {});
  expect(result).toEqual(stored.slice(start, end));
  // Records of rows that were cut off stay in `entities`, so it can hold more than `result`.
  expect(Object.keys(entities.tag!)).toEqual(expect.arrayContaining(result));
  expect(requestCount).toBe(expectedRequests);
});

test.each([
  ["a complete list", () => getAllPages(["tags"], {})],
  ["a page", () => getPage(["tags"], { page: 1, perPage: stored.length }, {})],
])("%s contains no row twice if a record is added while it is loading", async (_, load) => {
  const before = [...stored];
  // The new first row pushes "tag 19" from page 1 to page 2, where it arrives a second time.
  afterRequest = () => void (requestCount === 1 && stored.unshift("new"));
  const { result } = await load();
  stored.shift();
  expect(result).toEqual(before);
});
