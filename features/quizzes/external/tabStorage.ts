import type { AttemptStorage } from "./attempt.ts";

/** Names of the parts of an attempt in the keys of the storage. */
const storedNames = { startedAttempt: "begun", progress: "course" };
type Part = keyof typeof storedNames;
const parts = Object.keys(storedNames) as Part[];

/** Stores an attempt in the session storage, which only this tab can read and which is deleted when it closes. */
export function tabStorage(token: string): AttemptStorage {
  const keyOf = (part: Part) => `test/${token}/${storedNames[part]}`;
  const read = (part: Part) => JSON.parse(sessionStorage.getItem(keyOf(part)) ?? "null");
  return {
    read() {
      try {
        const [startedAttempt, progress] = [read("startedAttempt"), read("progress")];
        return startedAttempt && progress ? { startedAttempt, progress } : undefined;
      } catch {
        return undefined; // storage is disabled: a reload starts the test again
      }
    },
    save(changes) {
      try {
        for (const [part, value] of Object.entries(changes)) sessionStorage.setItem(keyOf(part as Part), JSON.stringify(value));
      } catch {
        // storage is full or disabled
      }
    },
    clear() {
      try {
        for (const part of parts) sessionStorage.removeItem(keyOf(part));
      } catch {
        // storage is disabled
      }
    },
  };
}
