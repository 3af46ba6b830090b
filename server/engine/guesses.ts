import { Patience } from "./patience.ts";
import { ConcurrencyLimiter } from "./turns.ts";

const atOnce = 2;
const mostWaiting = 40;
const freeErrors = 50;
const pause = 1000;

/** Limits password attempts per network address, without affecting other addresses. */
export class Guesses {
  readonly #senders = new Map<string, ConcurrencyLimiter>();
  /** The mistakes of one person stay far below the limit for an office with a shared address. */
  readonly #patience = new Patience(freeErrors, pause);

  async check(sender: string, isRight: () => Promise<boolean>): Promise<boolean> {
    const turns = this.#senders.get(sender) ?? new ConcurrencyLimiter(atOnce, mostWaiting);
    this.#senders.set(sender, turns);
    try {
      return await turns.take(async () => {
        await this.#patience.turn(sender);
        const fits = await isRight();
        if (fits) this.#patience.excuse(sender);
        return fits;
      });
    } finally {
      if (turns.isIdle) this.#senders.delete(sender);
    }
  }
}
