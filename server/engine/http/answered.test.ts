/*
 * Checks that the cache of responses drops its oldest entry once full, with a counter telling a
 * repeated response from a new one.
 */
import { expect, it } from "vitest";
import type { OpenCall } from "../call.ts";
import { respondOnce } from "./answered.ts";

it("forgets answers when there are many, however short these are", async () => {
  let worked = 0;
  const ask = (mark: string) => {
    const request = { method: "POST", url: "/auth/restore", headers: { "idempotency-key": mark } };
    return respondOnce({ request, tenant: { id: "vorkan" } } as unknown as OpenCall, "", async () => `${(worked += 1)}`.padEnd(500));
  };
  const first = await ask("first");
  expect(await ask("first")).toBe(first);
  // Each entry counts 500 characters plus 500 for overhead, so 34,000 exceed the limit of
  // 33,554,432.
  for (let count = 0; count < 34_000; count++) await ask(`${count}`);
  expect(await ask("first")).not.toBe(first);
});
