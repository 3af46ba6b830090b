/*
 * Sends a flood of simultaneous requests for one key and a single one for another, then follows
 * the answers with fake timers.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { Patience } from "./patience.ts";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("answers a flood slower and slower and turns most of it away, but nobody else", async () => {
  const patience = new Patience();
  const answered = { turns: 0, refusals: 0 };
  const ask = async (key: string) => void (answered[(await patience.turn(key)) ? "turns" : "refusals"] += 1);
  for (let count = 0; count < 400; count++) void ask("ada");
  void ask("petro");
  await vi.advanceTimersByTimeAsync(0);
  expect(answered).toEqual({ turns: 6, refusals: 0 });
  await vi.advanceTimersByTimeAsync(3000);
  expect(answered).toEqual({ turns: 8, refusals: 0 });
  await vi.advanceTimersByTimeAsync(60_000);
  // Ada gets 5 free turns, then ones at 1, 3, 7 and 15 s. The next would be at 31 s, beyond the
  // limit of 30, so 391 are refused.
  expect(answered).toEqual({ turns: 10, refusals: 391 });

  patience.forget("ada");
  // Without `forget`, this would wait for a timer that nobody advances.
  await patience.turn("ada");
});
