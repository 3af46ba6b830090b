import type { AttemptStorage } from "./attempt.ts";

/** Stores an attempt in the session storage, which only this tab can read and which is deleted when it closes. */
export function tabStorage(token: string): AttemptStorage {
  const keyOf = (part: string) => `test/${token}/${part}`;
  const read = (part: string) => JSON.parse(sessionStorage.getItem(keyOf(part)) ?? "null");
  return {
    read() {
      try {
        const [begun, course] = [read("begun"), read("course")];
        return begun && course ? { begun, course } : undefined;
      } catch {
        return undefined; // storage is disabled: a reload starts the test again
      }
    },
    save(parts) {
      try {
        for (const [part, value] of Object.entries(parts)) sessionStorage.setItem(keyOf(part), JSON.stringify(value));
      } catch {
        // storage is full or disabled
      }
    },
    clear() {
      try {
        for (const part of ["begun", "course"]) sessionStorage.removeItem(keyOf(part));
      } catch {
        // storage is disabled
      }
    },
  };
}
