import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { DatabaseSync } from "node:sqlite";

/** Keeps a folder for one service alone, until it ends in whatever way. Gives what lets go of it. */
export function lockFolder(folder: string): () => void {
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  // a service that is just ending is waited for
  const lock = new DatabaseSync(join(folder, "lock"), { timeout: 1000 });
  try {
    // nothing is written, so a full disk keeps nobody out
    lock.exec("PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE");
  } catch (error) {
    lock.close();
    throw new Error(`Another service works with the data in "${folder}"`, { cause: error });
  }
  return () => lock.close();
}
