import { randomBytes } from "node:crypto";
import { appendFileSync, rmSync, statfsSync, statSync } from "node:fs";
import { dirname, join } from "node:path";

/** In bytes. */
const size = 16 * 2 ** 20;

/** SQLite's error code for a full disk. */
const sqliteFull = 13;

/** Checks for an error because of a full disk, from the file system or the database. */
export function isDiskFull(error: unknown): boolean {
  const { code, errcode } = (error ?? {}) as { code?: string; errcode?: number };
  return code === "ENOSPC" || code === "EDQUOT" || errcode === sqliteFull;
}

/** File that reserves disk space, which is released to allow deletions on a full disk. */
export class Reserve {
  readonly #file: string | undefined;

  /** Frees the reserve, because opening the databases also needs space. Call `fill` afterwards. */
  constructor(data: string | undefined) {
    this.#file = data && join(data, "reserve");
    this.#free();
  }

  /** Fills the file with the available space. */
  fill(): void {
    if (!this.#file) return;
    const missing = size - (statSync(this.#file, { throwIfNoEntry: false })?.size ?? 0);
    if (missing === 0) return;
    const { bavail, bsize } = statfsSync(dirname(this.#file));
    try {
      // Random data, because some file systems compress.
      appendFileSync(this.#file, randomBytes(Math.min(missing, bavail * bsize)), { mode: 0o600 });
    } catch (error) {
      if (!isDiskFull(error)) throw error;
    }
  }

  /** Runs an operation again with the reserve if the disk is full. */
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
