/*
 * Measures with fake timers how long password checks take under load. Each simulated check lasts
 * 100 ms, so any time beyond that is waiting imposed by the limiter. One test floods it from a
 * single sender, the other makes attempts one after another.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { PasswordLimiter } from "./passwordLimiter.ts";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const checkAfterDelay = (isCorrect: boolean) => () => new Promise<boolean>((done) => setTimeout(() => done(isCorrect), 100));

/** Checks whether a correct password has been accepted by then. */
async function isAcceptedWithin(milliseconds: number, limiter: PasswordLimiter, sender: string) {
  let isAccepted = false;
  // Not awaited, because the check cannot finish before the fake time is advanced below.
  void limiter.check(sender, checkAfterDelay(true)).then((isCorrect) => (isAccepted = isCorrect));
  await vi.advanceTimersByTimeAsync(milliseconds);
  return isAccepted;
}

it("accepts other addresses at once while one address tries 600 passwords, and rejects most of these", async () => {
  const limiter = new PasswordLimiter();
  // All 600 start at once. With 2 running and 40 waiting, about 558 are turned away.
  const flood = Array.from({ length: 600 }, () => limiter.check("stranger", checkAfterDelay(false)));
  // Handles the rejections before time advances, so that none counts as unhandled.
  const outcomes = Promise.allSettled(flood).then((results) => results.filter(({ status }) => status === "rejected"));
  expect(await isAcceptedWithin(100, limiter, "office")).toBe(true);
  // People with the same network address wait only for the running check.
  expect(await isAcceptedWithin(200, limiter, "stranger")).toBe(true);
  await vi.advanceTimersByTimeAsync(60_000);
  const rejections = await outcomes;
  expect(rejections.length).toBeGreaterThan(500);
  expect(rejections[0]).toMatchObject({ reason: { status: 429 } });
});

it("delays attempts after many wrong passwords by a second at most, but not after correct ones", async () => {
  const limiter = new PasswordLimiter();
  const timeAttempts = async (isCorrect: boolean, times: number) => {
    const start = Date.now();
    for (let count = 0; count < times; count++) {
      const checked = limiter.check("office", checkAfterDelay(isCorrect));
      // Runs the delay and the check itself; awaiting `checked` first would hang.
      await vi.runAllTimersAsync();
      await checked;
    }
    return Date.now() - start;
  };
  // 200 × 100 ms: correct passwords are refunded and use up none of the 50 undelayed errors.
  expect(await timeAttempts(true, 200)).toBe(20_000);
  expect(await timeAttempts(false, 50)).toBe(5000);
  // From now on, each attempt has a delay of a second, also one with the correct password.
  expect(await timeAttempts(false, 10)).toBe(11_000);
  // The delay precedes the check, when the result is not yet known: 1000 + 100 ms.
  expect(await timeAttempts(true, 1)).toBe(1100);
});
