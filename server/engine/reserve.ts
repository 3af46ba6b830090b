import { randomBytes } from "node:crypto";
import { appendFileSync, rmSync, statfsSync, statSync } from "node:fs";
import { dirname, join } from "node:path";

const size = 16 * 2 ** 20;

/** Whether something could not be written for want of room, by the file system or by the database. */
export function isDiskFull(error: unknown): boolean {
  const { code, errcode } = (error ?? {}) as { code?: string; errcode?: number };
  return code === "ENOSPC" || code === "EDQUOT" || errcode === 13;
}

/** A file that only takes room: once the disk is full, it makes way for those who delete others. */
export class Reserve {
  readonly #file: string | undefined;

  /** Opening the databases takes some of it too. */
  constructor(data: string | undefined) {
    this.#file = data && join(data, "reserve");
    this.#free();
  }

  /** Takes as much as there is. */
  fill(): void {
    if (!this.#file) return;
    const missing = size - (statSync(this.#file, { throwIfNoEntry: false })?.size ?? 0);
    if (missing === 0) return;
    const { bavail, bsize } = statfsSync(dirname(this.#file));
    try {
      // some disks keep nothing of what is all the same
      appendFileSync(this.#file, randomBytes(Math.min(missing, bavail * bsize)), { mode: 0o600 });
    } catch (error) {
      if (!isDiskFull(error)) throw error;
    }
  }

  /** Does work that makes room, or leads there, again with the reserve where the disk is full. */
  async use<Result>(work: () => Promise<Result>): Promise<Result> {
    try {
      return await work();
    } catch (error) {
      if (!isDiskFull(error)) throw error;
      this.#free();
      return await work();
    } finally {
      this.fill();
    }
  }

  #free(): void {
    if (this.#file) rmSync(this.#file, { force: true });
  }
}
