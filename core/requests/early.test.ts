/*
 * Checks which requests `prefetch` sends for a saved session, and when `takePrefetched` hands out
 * their responses. A stubbed `fetch` records the calls and answers them. The prefetched responses
 * are kept in a map of the module that outlives a test, so a test prefetches again before it
 * expects another response.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { openPage } from "../testing/page.ts";
import { prefetch, takePrefetched } from "./early.ts";

const url = "http://acme.vorkan.test/api/settings";
const ask = vi.fn(async (..._: Parameters<typeof fetch>) => Response.json({ data: {} }));

beforeEach(() => {
  ask.mockClear();
  vi.stubGlobal("fetch", ask);
  const page = openPage("http://acme.vorkan.test/positions");
  page.keep({ auth: { token: "hers", view: "v" }, core: { language: { current: { code: "UA" }, list: ["ua"] } } });
});

test("a kept session asks before the client has come, as the client would", () => {
  prefetch(({ view }) => [`/auth/?view=${view}`]);
  const [asked, options] = ask.mock.calls[0]!;
  expect(asked).toBe("http://acme.vorkan.test/api/auth/?view=v");
  expect(options!.headers).toEqual({ Authorization: "Bearer hers", "x-client": "acme", "x-lang": "ua" });

  // The page is opened anew without a saved session, so there is no token and nothing is sent.
  openPage("http://acme.vorkan.test/positions");
  prefetch(() => ["/settings"]);
  expect(ask).toHaveBeenCalledTimes(1);
});

test("the answer is for the same person, counts once, and only if it is a good one", async () => {
  prefetch(() => ["/settings"]);
  // A mismatch removes the entry too, which is why the path is prefetched again below.
  expect(await takePrefetched(url, "Bearer his")).toBeUndefined();

  prefetch(() => ["/settings"]);
  expect(await (await takePrefetched(url, "Bearer hers"))!.json()).toEqual({ data: {} });
  expect(await takePrefetched(url, "Bearer hers")).toBeUndefined();

  // An error status is discarded for not being `ok`, and a rejected fetch has already become
  // undefined in `prefetch`.
  for (const failure of [async () => new Response(null, { status: 401 }), () => Promise.reject(new TypeError("offline"))]) {
    ask.mockImplementationOnce(failure);
    prefetch(() => ["/settings"]);
    expect(await takePrefetched(url, "Bearer hers")).toBeUndefined();
  }
});
