/*
 * Reduces `crypto` to `getRandomValues`, because browsers offer `randomUUID` only in secure
 * contexts, and checks the format and uniqueness of 100 ids.
 */
import { expect, test, vi } from "vitest";
import { newId } from "./newId.ts";

test("ids are UUIDs also on pages loaded over plain HTTP", () => {
  vi.stubGlobal("crypto", { getRandomValues: crypto.getRandomValues.bind(crypto) });
  const ids = Array.from({ length: 100 }, newId);
  vi.unstubAllGlobals();
  for (const id of ids) expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect(new Set(ids).size).toBe(100);
});
