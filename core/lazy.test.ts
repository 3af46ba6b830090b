import { expect, expectTypeOf, test, vi } from "vitest";
import { delayedValue, lazyNamed, loadNamedExport, pickNamedExport } from "./lazy.ts";

const Page = ({ id }: { id: string }) => id;
const load = async () => ({ Page, limit: 5 });

test("named exports are loaded by a name that the module really has", async () => {
  expect(await loadNamedExport(load, "limit")()).toBe(5);
  expect(await load().then(pickNamedExport("Page"))).toEqual({ default: Page });
  expectTypeOf(lazyNamed(load, "Page")).toBeCallableWith({ id: "1" });
  // @ts-expect-error a number is no component
  lazyNamed(load, "limit");
  // @ts-expect-error there is no such export
  load().then(pickNamedExport("page"));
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
