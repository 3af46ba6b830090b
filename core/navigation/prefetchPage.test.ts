/*
 * Checks the two limits on fetching a page's data: how long `ready` waits for it, and for which
 * users it is requested at all.
 */
import type { Location } from "react-router";
import { expect, test, vi } from "vitest";
import type { PageVisit } from "../feature.ts";
import type { AppStore } from "../state/hooks.ts";
import { prefetchPage } from "./prefetchPage.ts";

const location = { pathname: "/levels" } as Location;
const store = { getState: () => ({ auth: { permissions: ["levels.module.read"] } }) } as unknown as AppStore;

test("a page waits for its data for a limited time", async () => {
  vi.useFakeTimers();
  // Never settles, so only the time limit can resolve `ready`.
  const prefetch = vi.fn((_: PageVisit) => new Promise(() => {}));
  const ready = vi.fn();
  void prefetchPage([{ params: { id: "7" }, handle: { prefetch } }], location, store).ready.then(ready);
  expect(prefetch.mock.calls[0]![0].params).toEqual({ id: "7" });
  await vi.advanceTimersByTimeAsync(300);
  expect(ready).not.toHaveBeenCalled();
  // Makes 600 ms in total, beyond the limit of 400; at 300 the page was still waiting.
  await vi.advanceTimersByTimeAsync(300);
  expect(ready).toHaveBeenCalled();
  vi.useRealTimers();
});

test("prefetches nothing for users without permission", async () => {
  const prefetch = vi.fn();
  // One refused match is enough: the second needs no permission, yet its data is not requested
  // either.
  const matches = [
    { params: {}, handle: { permissions: ["levels.module.write"] } },
    { params: {}, handle: { prefetch } },
  ];
  await prefetchPage(matches, location, store).complete;
  expect(prefetch).not.toHaveBeenCalled();
});
