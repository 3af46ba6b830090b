import { readFromTab, saveInTab } from "#core/lib/tabStorage.ts";
import type { AttemptStorage, SavedProgress, StartedAttempt } from "./attempt.ts";

/** Names of the parts of an attempt in the keys of the storage. */
const storedNames = { startedAttempt: "begun", progress: "course" };
type Part = keyof typeof storedNames;
const parts = Object.keys(storedNames) as Part[];

/** Stores an attempt until the tab closes. */
export function tabStorage(token: string): AttemptStorage {
  const keyOf = (part: Part) => `test/${token}/${storedNames[part]}`;
  return {
    read() {
      const startedAttempt = readFromTab<StartedAttempt>(keyOf("startedAttempt"));
      const progress = readFromTab<SavedProgress>(keyOf("progress"));
      return startedAttempt && progress ? { startedAttempt, progress } : undefined;
    },
    save(changes) {
      for (const [part, value] of Object.entries(changes)) saveInTab(keyOf(part as Part), value);
    },
    clear() {
      for (const part of parts) saveInTab(keyOf(part), undefined);
    },
  };
}
