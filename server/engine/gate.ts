import { Refusal } from "./refusal.ts";

const mostWaiting = 40;

/** Lets a few through at a time. The newest goes first and the oldest is turned away, so whoever comes after a flood need not wait for it. */
export class Gate {
  readonly #most: number;
  readonly #waiting: { enter: () => void; refuse: (reason: Refusal) => void }[] = [];
  #inside = 0;

  constructor(most: number) {
    this.#most = most;
  }

  get isIdle(): boolean {
    return this.#inside === 0;
  }

  async pass<Result>(work: () => Promise<Result>): Promise<Result> {
    if (this.#inside < this.#most) this.#inside += 1;
    else await this.#turn();
    try {
      return await work();
    } finally {
      const next = this.#waiting.pop();
      if (next) next.enter();
      else this.#inside -= 1;
    }
  }

  #turn(): Promise<void> {
    return new Promise((enter, refuse) => {
      this.#waiting.push({ enter, refuse });
      if (this.#waiting.length > mostWaiting) this.#waiting.shift()!.refuse(new Refusal(429, "crowded"));
    });
  }
}
