import { HttpError } from "./refusal.ts";

/**
 * Limits concurrent and waiting operations. The latest one runs first, and the oldest is rejected when the queue is full, so that a flood
 * does not delay later requests.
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
