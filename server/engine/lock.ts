import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { isDiskFull } from "./reserve.ts";
import { StartError } from "./startError.ts";

/** SQLite error code for a locked database. */
const isLocked = (error: unknown) => (error as { errcode?: number }).errcode === 5;

/** Locks a folder for a single service until it ends in any way. Returns the function that releases it. */
export function lockFolder(folder: string): () => void {
  let lock: DatabaseSync | undefined;
  try {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    // Waits for a service that is shutting down.
    lock = new DatabaseSync(join(folder, "lock"), { timeout: 1000 });
    // Nothing is written, so that a full disk does not prevent starting.
    lock.exec("PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE");
  } catch (error) {
    lock?.close();
    if (isDiskFull(error)) throw error;
    const message = isLocked(error)
      ? `Another service works with the data in "${folder}". Stop it, or set another folder in VORKAN_DATA.`
      : `The folder of the data, "${folder}", cannot be written. Make it writable, or set another one in VORKAN_DATA.`;
    throw new StartError(message, { cause: error });
  }
  return () => lock.close();
}
