/*
 * Checks the handover of prefetched responses with a stubbed page and a mocked `fetch`: `prefetch`
 * reads the persisted session and stores responses by URL, and `takePrefetched` hands them out.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { stubBrowser } from "../testing/page.ts";
import { prefetch, takePrefetched } from "./prefetch.ts";

const url = "http://acme.vorkan.test/api/settings";
/**
 * Creates a new response for each call, because a body can be read only once.
 */
const fetchMock = vi.fn(async (..._: Parameters<typeof fetch>) => Response.json({ data: {} }));

beforeEach(() => {
  fetchMock.mockClear();
  vi.stubGlobal("fetch", fetchMock);
  const page = stubBrowser("http://acme.vorkan.test/positions");
  page.persist({ auth: { token: "hers", view: "v" }, core: { language: { current: { code: "UA" }, list: ["ua"] } } });
});

test("prefetches with the same headers as the client, and only for a saved session", () => {
  prefetch(({ view }) => [`/auth/?view=${view}`]);
  const [requestedUrl, options] = fetchMock.mock.calls[0]!;
  expect(requestedUrl).toBe("http://acme.vorkan.test/api/auth/?view=v");
  expect(options!.headers).toEqual({ Authorization: "Bearer hers", "x-client": "acme", "x-lang": "ua" });

  // This page has no persisted token, so `prefetch` returns early and the count below stays at 1.
  stubBrowser("http://acme.vorkan.test/positions");
  prefetch(() => ["/settings"]);
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

test("returns a successful response once, and only to the same user", async () => {
  prefetch(() => ["/settings"]);
  expect(await takePrefetched(url, "Bearer his")).toBeUndefined();

  // The refused attempt above has removed the entry too, so it must be prefetched again.
  prefetch(() => ["/settings"]);
  expect(await (await takePrefetched(url, "Bearer hers"))!.json()).toEqual({ data: {} });
  expect(await takePrefetched(url, "Bearer hers")).toBeUndefined();

  // A 401 is not `ok`, and a rejected `fetch` becomes undefined, so neither reaches the caller.
  for (const failure of [async () => new Response(null, { status: 401 }), () => Promise.reject(new TypeError("offline"))]) {
    fetchMock.mockImplementationOnce(failure);
    prefetch(() => ["/settings"]);
    expect(await takePrefetched(url, "Bearer hers")).toBeUndefined();
  }
});
