import { Gate } from "./gate.ts";
import { Patience } from "./patience.ts";

const atOnce = 2;
const freeErrors = 50;
const pause = 1000;

/** Passwords that people try to sign in with. Nobody waits for what comes from another network address. */
export class Guesses {
  readonly #gates = new Map<string, Gate>();
  /** One person's mistakes stay far below the number that slows a whole office down, and then only by a moment. */
  readonly #patience = new Patience(freeErrors, pause);

  async check(sender: string, isRight: () => Promise<boolean>): Promise<boolean> {
    const gate = this.#gates.get(sender) ?? new Gate(atOnce);
    this.#gates.set(sender, gate);
    try {
      return await gate.pass(async () => {
        await this.#patience.turn(sender);
        const fits = await isRight();
        if (fits) this.#patience.excuse(sender);
        return fits;
      });
    } finally {
      if (gate.isIdle) this.#gates.delete(sender);
    }
  }
}
