/*
 * Checks that slow data holds back `ready` only up to the time limit, and that a missing
 * permission on one match stops `prepare` on the others.
 */
import type { Location } from "react-router";
import { expect, test, vi } from "vitest";
import type { PageVisit } from "../feature.ts";
import type { AppStore } from "../state/hooks.ts";
import { prefetchPage } from "./preparePage.ts";

const location = { pathname: "/levels" } as Location;
const store = { getState: () => ({ auth: { permissions: ["levels.module.read"] } }) } as unknown as AppStore;

test("a page waits a moment for its data, and no longer", async () => {
  // The fake clock has to be in place before `prefetchPage` starts its delay.
  vi.useFakeTimers();
  const prepare = vi.fn((_: PageVisit) => new Promise(() => {}));
  const ready = vi.fn();
  void prefetchPage([{ params: { id: "7" }, handle: { prepare } }], location, store).ready.then(ready);
  expect(prepare.mock.calls[0]![0].params).toEqual({ id: "7" });
  await vi.advanceTimersByTimeAsync(300);
  expect(ready).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(300);
  expect(ready).toHaveBeenCalled();
  vi.useRealTimers();
});

test("whoever may not see a page asks for nothing of it", async () => {
  const prepare = vi.fn();
  const places = [
    { params: {}, handle: { permissions: ["levels.module.write"] } },
    { params: {}, handle: { prepare } },
  ];
  // `whole` also waits for the data step, so a call to `prepare` made after the permission check
  // would be noticed.
  await prefetchPage(places, location, store).whole;
  expect(prepare).not.toHaveBeenCalled();
});
