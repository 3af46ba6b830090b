import { HttpError } from "./httpError.ts";

/**
 * Limits concurrent and waiting operations. The latest one runs first, and the oldest is rejected when the queue is full, so that a flood
 * does not delay later requests.
 */
export class ConcurrencyLimiter {
  readonly #waiting: { start: () => void; reject: (reason: HttpError) => void }[] = [];
  readonly #maxConcurrent: number;
  readonly #maxWaiting: number;
  #running = 0;

  constructor(maxConcurrent: number, maxWaiting: number) {
    this.#maxConcurrent = maxConcurrent;
    this.#maxWaiting = maxWaiting;
  }

  get isIdle(): boolean {
    return this.#running === 0;
  }

  async run<Result>(work: () => Promise<Result>): Promise<Result> {
    if (this.#running < this.#maxConcurrent) this.#running += 1;
    else await this.#wait();
    try {
      return await work();
    } finally {
      // The next operation replaces this one, so the number of running ones stays the same.
      const next = this.#waiting.pop();
      if (next) next.start();
      else this.#running -= 1;
    }
  }

  #wait(): Promise<void> {
    return new Promise((start, reject) => {
      this.#waiting.push({ start, reject });
      if (this.#waiting.length > this.#maxWaiting) this.#waiting.shift()!.reject(new HttpError(429, "busy"));
    });
  }
}
