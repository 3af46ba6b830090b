const second = 1000;
/** Attempts that would have to wait longer are rejected. */
const maxWait = 30 * second;
const resetAfter = 15 * 60 * second;
const maxKeys = 10_000;

type Attempts = { count: number; lastAt: number };

/** Slows down repeated operations: the first attempts are free, then the pause before each one doubles up to a maximum. */
export class RateLimiter {
  readonly #attempts = new Map<string, Attempts>();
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
    const { count, lastAt } = previous && now < previous.lastAt + resetAfter ? previous : { count: 0, lastAt: now };
    const pause = count < this.#freeAttempts ? 0 : Math.min(second * 2 ** (count - this.#freeAttempts), this.#maxPause);
    const slotAt = Math.max(now, lastAt) + pause;
    const isTooLong = slotAt > now + maxWait;
    if (!isTooLong) this.#remember(key, { count: count + 1, lastAt: slotAt });
    if (slotAt > now) await new Promise((done) => setTimeout(done, Math.min(slotAt - now, maxWait)).unref());
    return !isTooLong;
  }

  reset(key: string): void {
    this.#attempts.delete(key);
  }

  /** Reverses the counting of the current attempt. */
  refund(key: string): void {
    const previous = this.#attempts.get(key);
    if (previous) previous.count -= 1;
  }

  #remember(key: string, entry: Attempts): void {
    this.#attempts.delete(key);
    this.#attempts.set(key, entry);
    if (this.#attempts.size > maxKeys) this.#attempts.delete(this.#attempts.keys().next().value!);
  }
}
