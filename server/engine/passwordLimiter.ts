import { RateLimiter } from "./rateLimiter.ts";
import { ConcurrencyLimiter } from "./concurrencyLimiter.ts";

const maxConcurrent = 2;
const maxWaiting = 40;
/** Number of wrong passwords without a delay, sufficient for an office whose people share a network address. */
const undelayedErrors = 50;
/** In milliseconds. */
const maxDelay = 1000;

/** Limits password attempts per network address, without affecting other addresses. */
export class PasswordLimiter {
  readonly #senders = new Map<string, ConcurrencyLimiter>();
  readonly #rateLimiter = new RateLimiter(undelayedErrors, maxDelay);

  async check(sender: string, verify: () => Promise<boolean>): Promise<boolean> {
    const limiter = this.#senders.get(sender) ?? new ConcurrencyLimiter(maxConcurrent, maxWaiting);
    this.#senders.set(sender, limiter);
    try {
      return await limiter.run(async () => {
        await this.#rateLimiter.waitForSlot(sender);
        const isCorrect = await verify();
        if (isCorrect) this.#rateLimiter.refund(sender);
        return isCorrect;
      });
    } finally {
      if (limiter.isIdle) this.#senders.delete(sender);
    }
  }
}
