/*
 * Checks that the memory for repeated responses stays limited, and gives up its oldest entries
 * first.
 */
import { expect, it } from "vitest";
import type { OpenCall } from "../call.ts";
import { respondOnce } from "./respondOnce.ts";

// Each entry counts 500 characters plus 500 for its overhead. The limit of 2 ** 25 has room for
// 33,554 of them, so 34,000 more push out the first.
it("removes the oldest responses when there are too many, even short ones", async () => {
  let runs = 0;
  const visitor = "";
  const respond = (idempotencyKey: string) => {
    const request = { method: "POST", url: "/auth/restore", headers: { "idempotency-key": idempotencyKey } };
    return respondOnce({ request, tenant: { id: "vorkan" } } as unknown as OpenCall, visitor, async () => `${(runs += 1)}`.padEnd(500));
  };
  const first = await respond("first");
  expect(await respond("first")).toBe(first);
  // Slightly more responses than the memory can contain.
  for (let count = 0; count < 34_000; count++) await respond(`${count}`);
  expect(await respond("first")).not.toBe(first);
});
