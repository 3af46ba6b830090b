// @vitest-environment jsdom
import { act, createElement, Suspense } from "react";
import { createRoot } from "react-dom/client";
import { expect, expectTypeOf, test, vi } from "vitest";
import { delayedValue, fetchCode, lazyNamed, loadNamedExport, LoadErrorContext, pickNamedExport, preload } from "./lazy.ts";

// Without this flag React logs a warning for each `act` call, which would also upset the count of
// `console.error` calls below.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

const Page = ({ id }: { id: string }) => id;
/**
 * `limit` is exported to have a name that loads fine but is not a component, so `lazyNamed` must
 * refuse it at type level.
 */
const load = async () => ({ Page, limit: 5 });

test("loads named exports, whose names are type-checked", async () => {
  expect(await loadNamedExport(load, "limit")()).toBe(5);
  expect(await load().then(pickNamedExport("Page"))).toEqual({ default: Page });
  expectTypeOf(lazyNamed(load, "Page")).toBeCallableWith({ id: "1" });
  // @ts-expect-error a number is not a component
  lazyNamed(load, "limit");
  // @ts-expect-error the module has no such export
  load().then(pickNamedExport("page"));
});

test("an import is retried once after a network error", async () => {
  // `fetchCode` recognizes a network error by a URL ending in ".js" in the message, so the address
  // here decides that it retries.
  const networkError = new Error("Failed to fetch dynamically imported module: http://localhost/Page.js");
  // Only the first call rejects; the second falls through to `load`.
  const fetchPage = vi.fn(load).mockRejectedValueOnce(networkError);
  expect(await fetchCode(fetchPage)).toEqual(await load());
  expect(fetchPage).toHaveBeenCalledTimes(2);
});

test("an error inside an imported module is reported, and the import is not retried", async () => {
  const moduleError = new Error("x is undefined");
  const consoleError = vi.spyOn(console, "error").mockReturnValueOnce();
  await expect(fetchCode(vi.fn(load).mockRejectedValueOnce(moduleError))).rejects.toBe(moduleError);
  expect(consoleError).toHaveBeenCalledWith(moduleError);
});

test("delays a value", async () => {
  vi.useFakeTimers();
  const done = vi.fn();
  delayedValue("page").then(done);
  // The default delay is 400 ms: at 399 the value is still pending, and one more millisecond
  // delivers it.
  await vi.advanceTimersByTimeAsync(399);
  expect(done).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(done).toHaveBeenCalledWith("page");
  vi.useRealTimers();
});

test("a component that failed to load is replaced until it is retried or rendered anew", async () => {
  // This error names no file, so it is reported instead of retried.
  const consoleError = vi.spyOn(console, "error").mockReturnValue();
  let isOnline = false;
  // Receives the function that `Missing` gets as a property, so that the test can call it from
  // outside.
  let retry = () => {};
  const fetchPage = vi.fn(async () => {
    // Without a URL in the message, each failed attempt makes exactly one request and one log
    // entry.
    if (!isOnline) throw new TypeError("Failed to fetch dynamically imported module");
    return { Page };
  });
  const Part = lazyNamed(fetchPage, "Page");
  const noDelay = 0;
  const PartWithSubstitute = lazyNamed(fetchPage, "Page", noDelay, ({ id }) => `plain ${id}`);
  function Missing(props: { retry: () => void }) {
    retry = props.retry;
    return "missing";
  }
  const box = document.createElement("div");
  const root = createRoot(box);
  const renderParts = (key: string) => {
    // The key contains the name of the round, so "second" mounts new elements instead of updating
    // those of "first".
    const parts = [Part, PartWithSubstitute].map((Component, index) =>
      createElement(Suspense, { key: key + index }, createElement(Component, { id: `${index} ` })),
    );
    return act(async () => root.render(createElement(LoadErrorContext, { value: Missing }, "typed ", parts)));
  };
  // `preload` descends through the `div` to its children, and the failed import inside makes the
  // whole result false.
  expect(await preload(createElement("div", null, createElement(Part, { id: "0" })))).toBe(false);
  await renderParts("first");
  expect(box.textContent).toBe("typed missingplain 1 ");
  // One request comes from `preload` and one from each of the two rendered components, because a
  // failure is not kept.
  expect(fetchPage).toHaveBeenCalledTimes(3);
  expect(consoleError).toHaveBeenCalledTimes(3);

  isOnline = true;
  // The import now succeeds, so `loadAgain` swaps the component without checking the server or
  // reloading the page.
  await act(async () => retry());
  expect(box.textContent).toBe("typed 0 plain 1 ");
  expect(await preload(createElement(Part, { id: "0" }))).toBe(true);
  // `PartWithSubstitute` was never retried and still shows its substitute. A new element starts
  // with the lazy component that `Missing` prepared in its effect, and so loads.
  await renderParts("second");
  expect(box.textContent).toBe("typed 0 1 ");
  await act(async () => root.unmount());
});
