import type { Memory } from "./attempt.ts";

/** Keeps an attempt for as long as its tab is open, and from all others. */
export function tabMemory(token: string): Memory {
  const keyOf = (part: string) => `test/${token}/${part}`;
  const read = (part: string) => JSON.parse(sessionStorage.getItem(keyOf(part)) ?? "null");
  return {
    read() {
      try {
        const [begun, course] = [read("begun"), read("course")];
        return begun && course ? { begun, course } : undefined;
      } catch {
        return undefined; // storage is switched off: a reload begins the test anew
      }
    },
    keep(parts) {
      try {
        for (const [part, value] of Object.entries(parts)) sessionStorage.setItem(keyOf(part), JSON.stringify(value));
      } catch {
        // full or switched off
      }
    },
    clear() {
      try {
        for (const part of ["begun", "course"]) sessionStorage.removeItem(keyOf(part));
      } catch {
        // there is none
      }
    },
  };
}
