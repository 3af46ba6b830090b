import { HttpError } from "./refusal.ts";

/**
 * Lets so many do something at once and so many wait for it. The newest goes first, and when there are too many the
 * oldest is refused: no queue grows for ever, and whoever comes after a flood need not wait for it.
 */
export class ConcurrencyLimiter {
  readonly #waiting: { go: () => void; refuse: (reason: HttpError) => void }[] = [];
  readonly #atOnce: number;
  readonly #mostWaiting: number;
  #busy = 0;

  constructor(atOnce: number, mostWaiting: number) {
    this.#atOnce = atOnce;
    this.#mostWaiting = mostWaiting;
  }

  get isIdle(): boolean {
    return this.#busy === 0;
  }

  async take<Result>(work: () => Promise<Result>): Promise<Result> {
    if (this.#busy < this.#atOnce) this.#busy += 1;
    else await this.#wait();
    try {
      return await work();
    } finally {
      const next = this.#waiting.pop();
      if (next) next.go();
      else this.#busy -= 1;
    }
  }

  #wait(): Promise<void> {
    return new Promise((go, refuse) => {
      this.#waiting.push({ go, refuse });
      if (this.#waiting.length > this.#mostWaiting) this.#waiting.shift()!.refuse(new HttpError(429, "busy"));
    });
  }
}
