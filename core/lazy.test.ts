// @vitest-environment jsdom
import { act, createElement, Suspense } from "react";
import { createRoot } from "react-dom/client";
import { expect, expectTypeOf, test, vi } from "vitest";
import { delayedValue, fetchCode, lazyNamed, loadNamedExport, MissingPart, pickNamedExport, preload } from "./lazy.ts";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

const Page = ({ id }: { id: string }) => id;
const load = async () => ({ Page, limit: 5 });

test("named exports are loaded by a name that the module really has", async () => {
  expect(await loadNamedExport(load, "limit")()).toBe(5);
  expect(await load().then(pickNamedExport("Page"))).toEqual({ default: Page });
  expectTypeOf(lazyNamed(load, "Page")).toBeCallableWith({ id: "1" });
  // @ts-expect-error a number is not a component
  lazyNamed(load, "limit");
  // @ts-expect-error the module has no such export
  load().then(pickNamedExport("page"));
});

test("code whose fetch failed is asked for at the same URL again, since a second copy of it would run beside the first", async () => {
  const [failure, broken] = ["Failed to fetch dynamically imported module: http://localhost/Page.js", "x is undefined"].map(Error);
  const fetchOnce = vi.fn(load).mockRejectedValueOnce(failure);
  expect(await fetchCode(fetchOnce)).toEqual(await load());
  expect(fetchOnce).toHaveBeenCalledTimes(2);

  const complain = vi.spyOn(console, "error").mockReturnValueOnce();
  await expect(fetchCode(vi.fn(load).mockRejectedValueOnce(broken))).rejects.toBe(broken);
  expect(complain).toHaveBeenCalledWith(broken);
});

test("a value is held back for as long as asked", async () => {
  vi.useFakeTimers();
  const done = vi.fn();
  delayedValue("page").then(done);
  await vi.advanceTimersByTimeAsync(399);
  expect(done).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(done).toHaveBeenCalledWith("page");
  vi.useRealTimers();
});

test("a part whose code cannot be had leaves the page alone, and is asked for again when it is needed next", async () => {
  // Only errors that name a file are certainly network errors.
  const complain = vi.spyOn(console, "error").mockReturnValue();
  let isOnline = false;
  let retry = () => {};
  const fetchPage = vi.fn(async () => {
    if (!isOnline) throw new TypeError("Failed to fetch dynamically imported module");
    return { Page };
  });
  const [Part, Own] = [lazyNamed(fetchPage, "Page"), lazyNamed(fetchPage, "Page", 0, ({ id }) => `plain ${id}`)];
  const Missing = (props: { retry: () => void }) => ((retry = props.retry), "missing");
  const box = document.createElement("div");
  const root = createRoot(box);
  const draw = (key: string) => {
    const parts = [Part, Own].map((Piece, index) =>
      createElement(Suspense, { key: key + index }, createElement(Piece, { id: `${index} ` })),
    );
    return act(async () => root.render(createElement(MissingPart, { value: Missing }, "typed ", parts)));
  };
  expect(await preload(createElement("div", null, createElement(Part, { id: "0" })))).toBe(false);
  await draw("first");
  expect(box.textContent).toBe("typed missingplain 1 ");
  expect(fetchPage).toHaveBeenCalledTimes(3);
  expect(complain).toHaveBeenCalledTimes(3);

  isOnline = true;
  await act(async () => retry());
  expect(box.textContent).toBe("typed 0 plain 1 ");
  expect(await preload(createElement(Part, { id: "0" }))).toBe(true);
  await draw("second");
  expect(box.textContent).toBe("typed 0 1 ");
  await act(async () => root.unmount());
});
