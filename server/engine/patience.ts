/**
 * Makes repeated calls with the same key wait longer and longer, and refuses those whose turn is
 * too far ahead. Each accepted call books a time that the next one queues behind. The counters are
 * in memory and expire.
 */
const second = 1000;
const longest = 30 * second;
const forgottenAfter = 15 * 60 * second;
const mostKeys = 10_000;

/** Slows down repeated operations. */
export class Patience {
  readonly #asked = new Map<string, { times: number; lastAt: number }>();
  readonly #free: number;
  readonly #longestPause: number;

  constructor(free = 5, longestPause = longest) {
    this.#free = free;
    this.#longestPause = longestPause;
  }

  /** Waits for a turn, and returns false if the queue is too long. */
  async turn(key: string): Promise<boolean> {
    const now = Date.now();
    const known = this.#asked.get(key);
    const { times, lastAt } = known && now < known.lastAt + forgottenAfter ? known : { times: 0, lastAt: now };
    // With 5 free turns, the sixth pauses 1 s, the seventh 2 s, the eleventh 30 instead of 32 s.
    const pause = times < this.#free ? 0 : Math.min(second * 2 ** (times - this.#free), this.#longestPause);
    const turnAt = Math.max(now, lastAt) + pause;
    const isTooLong = turnAt > now + longest;
    // Booked before the first `await`, so simultaneous calls queue behind each other. Refused
    // calls book nothing.
    if (!isTooLong) this.#remember(key, { times: times + 1, lastAt: turnAt });
    if (turnAt > now) await new Promise((done) => setTimeout(done, Math.min(turnAt - now, longest)).unref());
    return !isTooLong;
  }

  /** Resets the counter. */
  forget(key: string): void {
    this.#asked.delete(key);
  }

  /** Does not count the current attempt. */
  excuse(key: string): void {
    const known = this.#asked.get(key);
    if (known) known.times -= 1;
  }

  #remember(key: string, entry: { times: number; lastAt: number }): void {
    // Deleting first moves the key to the end of the map, so the first key is the one booked
    // longest ago.
    this.#asked.delete(key);
    this.#asked.set(key, entry);
    if (this.#asked.size > mostKeys) this.#asked.delete(this.#asked.keys().next().value!);
  }
}
