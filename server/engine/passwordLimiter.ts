import { RateLimiter } from "./rateLimiter.ts";
import { ConcurrencyLimiter } from "./concurrencyLimiter.ts";

const maxConcurrent = 2;
const maxWaiting = 40;
const undelayedErrors = 50;
const maxDelay = 1000;

/** Limits password attempts per network address, without affecting other addresses. */
export class PasswordLimiter {
  readonly #senders = new Map<string, ConcurrencyLimiter>();
  /** The mistakes of one person stay far below the limit for an office with a shared address. */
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
