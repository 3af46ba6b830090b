/*
 * Tests the limits on password attempts against a fake clock, on which a simulated check lasts 100
 * ms. A check settles only when the clock is advanced, so the tests start one, move the time on
 * and then look at the result.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { Guesses } from "./guesses.ts";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const checking = (fits: boolean) => () => new Promise<boolean>((done) => setTimeout(() => done(fits), 100));

/** Checks whether a correct password has been accepted by then. */
async function isInAfter(milliseconds: number, guesses: Guesses, sender: string) {
  let isIn = false;
  void guesses.check(sender, checking(true)).then((fits) => (isIn = fits));
  await vi.advanceTimersByTimeAsync(milliseconds);
  return isIn;
}

it("answers people at once while a stranger tries 600 passwords, and turns most of those away", async () => {
  const guesses = new Guesses();
  const flood = Array.from({ length: 600 }, () => guesses.check("stranger", checking(false)));
  // Attached before the clock moves, so that no refusal counts as an unhandled rejection.
  const refused = Promise.allSettled(flood).then((answers) => answers.filter(({ status }) => status === "rejected"));
  expect(await isInAfter(100, guesses, "office")).toBe(true);
  // People with the same network address wait only for the running check.
  expect(await isInAfter(200, guesses, "stranger")).toBe(true);
  await vi.advanceTimersByTimeAsync(60_000);
  const reasons = await refused;
  expect(reasons.length).toBeGreaterThan(500);
  expect(reasons[0]).toMatchObject({ reason: { status: 429 } });
});

it("slows those down who go on guessing, by no more than a moment, and never for what was right", async () => {
  const guesses = new Guesses();
  const timeOf = async (fits: boolean, times: number) => {
    const start = Date.now();
    for (let count = 0; count < times; count++) {
      const checked = guesses.check("office", checking(fits));
      await vi.runAllTimersAsync();
      await checked;
    }
    return Date.now() - start;
  };
  // Right passwords use up none of the 50 free errors, so 200 checks take 200 × 100 ms.
  expect(await timeOf(true, 200)).toBe(20_000);
  expect(await timeOf(false, 50)).toBe(5000);
  // The free errors are now spent, so each check first waits 1000 ms: 10 × (1000 + 100) = 11,000.
  expect(await timeOf(false, 10)).toBe(11_000);
  // The pause precedes the check itself, so even a right password waits here.
  expect(await timeOf(true, 1)).toBe(1100);
});
