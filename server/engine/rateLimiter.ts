const second = 1000;
const maxWait = 30 * second;
const resetAfter = 15 * 60 * second;
const maxKeys = 10_000;

/** Slows down repeated operations. */
export class RateLimiter {
  readonly #attempts = new Map<string, { times: number; lastAt: number }>();
  readonly #freeAttempts: number;
  readonly #maxPause: number;

  constructor(freeAttempts = 5, maxPause = maxWait) {
    this.#freeAttempts = freeAttempts;
    this.#maxPause = maxPause;
  }

  /** Waits for the next slot, and returns false if the queue is too long. */
  async waitForSlot(key: string): Promise<boolean> {
    const now = Date.now();
    const previous = this.#attempts.get(key);
    const { times, lastAt } = previous && now < previous.lastAt + resetAfter ? previous : { times: 0, lastAt: now };
    const pause = times < this.#freeAttempts ? 0 : Math.min(second * 2 ** (times - this.#freeAttempts), this.#maxPause);
    const slotAt = Math.max(now, lastAt) + pause;
    const isTooLong = slotAt > now + maxWait;
    if (!isTooLong) this.#remember(key, { times: times + 1, lastAt: slotAt });
    if (slotAt > now) await new Promise((done) => setTimeout(done, Math.min(slotAt - now, maxWait)).unref());
    return !isTooLong;
  }

  /** Resets the counter. */
  reset(key: string): void {
    this.#attempts.delete(key);
  }

  /** Does not count the current attempt. */
  refund(key: string): void {
    const previous = this.#attempts.get(key);
    if (previous) previous.times -= 1;
  }

  #remember(key: string, entry: { times: number; lastAt: number }): void {
    this.#attempts.delete(key);
    this.#attempts.set(key, entry);
    if (this.#attempts.size > maxKeys) this.#attempts.delete(this.#attempts.keys().next().value!);
  }
}
