import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { isDiskFull } from "./reserve.ts";
import { StartError } from "./startFault.ts";

/** How the database calls a lock that another program holds. */
const isHeld = (error: unknown) => (error as { errcode?: number }).errcode === 5;

/** Keeps a folder for one service alone, until it ends in whatever way. Gives what lets go of it. */
export function lockFolder(folder: string): () => void {
  let lock: DatabaseSync | undefined;
  try {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    // a service that is just ending is waited for
    lock = new DatabaseSync(join(folder, "lock"), { timeout: 1000 });
    // nothing is written, so a full disk keeps nobody out
    lock.exec("PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE");
  } catch (error) {
    lock?.close();
    if (isDiskFull(error)) throw error;
    const message = isHeld(error)
      ? `Another service works with the data in "${folder}". Stop it, or name another folder in VORKAN_DATA.`
      : `The folder of the data, "${folder}", cannot be written. Make it writable, or name another one in VORKAN_DATA.`;
    throw new StartError(message, { cause: error });
  }
  return () => lock.close();
}
