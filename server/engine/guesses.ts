import { Patience } from "./patience.ts";
import { ConcurrencyLimiter } from "./turns.ts";

const atOnce = 2;
const mostWaiting = 40;
const freeErrors = 50;
const pause = 1000;

/** Passwords that people try to sign in with. Nobody waits for what comes from another network address. */
export class Guesses {
  readonly #senders = new Map<string, ConcurrencyLimiter>();
  /** One person's mistakes stay far below the number that slows a whole office down, and then only by a moment. */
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
