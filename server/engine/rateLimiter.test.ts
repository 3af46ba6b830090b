import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { RateLimiter } from "./rateLimiter.ts";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("delays repeated attempts more and more and rejects most of them, without affecting others", async () => {
  const rateLimiter = new RateLimiter();
  const counts = { accepted: 0, rejected: 0 };
  const attempt = async (key: string) => void (counts[(await rateLimiter.waitForSlot(key)) ? "accepted" : "rejected"] += 1);
  for (let count = 0; count < 400; count++) void attempt("ada");
  void attempt("petro");
  await vi.advanceTimersByTimeAsync(0);
  // Five attempts of Ada and the one of Petro have no delay.
  expect(counts).toEqual({ accepted: 6, rejected: 0 });
  // Ada's next attempts follow after one second, and after two more.
  await vi.advanceTimersByTimeAsync(3000);
  expect(counts).toEqual({ accepted: 8, rejected: 0 });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(counts).toEqual({ accepted: 10, rejected: 391 });

  // Without a reset, this would wait forever, because the clock stands still.
  rateLimiter.reset("ada");
  await rateLimiter.waitForSlot("ada");
});
