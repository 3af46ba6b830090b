/*
 * Collects the starting records that the kinds declare and creates those whose names are not yet
 * stored. The stored name, not the record itself, decides this, so a record that was deleted later
 * stays deleted.
 */
import { declareRecord, text } from "#common/record.ts";
import { readChange, writeChange } from "./change.ts";
import type { Kind } from "./kind.ts";
import type { Store } from "./store.ts";

const made = declareRecord("firstMade", { name: text({ required: true }) });
export const defaultRecordsKind: Kind = { record: made };

/** Creates the company's default records, unless it has had them before. */
export function createDefaultRecords(store: Store): void {
  const firsts = [...store.kinds.values()].flatMap(({ record, firsts: all = {} }) =>
    Object.entries(all).map(([name, first]) => ({ record, name: `${record.kind}.${name}`, first })),
  );
  if (firsts.length === 0) return;
  store.transaction(() => {
    const known = new Set(store.find(made, "true").map(({ name }) => name));
    for (const { record, name, first } of firsts) {
      if (known.has(name)) continue;
      const values = typeof first === "function" ? first(store) : first;
      if (values) writeChange(store, record, readChange(store, record, values));
      // Also stored if a function returned no values, so that this entry is not tried again on the
      // next call.
      store.insert(made, { name });
    }
  });
}
