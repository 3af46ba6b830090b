/*
 * Creates the default records of each kind once and stores their names, so that a default which is
 * later deleted does not come back while its name is still stored.
 */
import { declareRecord, text } from "#common/record.ts";
import { readChange, writeChange } from "./change.ts";
import type { Kind } from "./kind.ts";
import type { Store } from "./store.ts";

const createdDefault = declareRecord("firstMade", { name: text({ required: true }) });
export const defaultRecordsKind: Kind = { record: createdDefault };

/** Creates the default records that the company has never had. */
export function createDefaultRecords(store: Store): void {
  // The key of a template is part of the stored name: "inbox" of kind "folder" becomes
  // "folder.inbox". Changing either creates the record again.
  const defaults = [...store.kinds.values()].flatMap(({ record, defaultRecords: records = {} }) =>
    Object.entries(records).map(([name, template]) => ({ record, name: `${record.kind}.${name}`, template })),
  );
  if (defaults.length === 0) return;
  store.transaction(() => {
    const createdNames = new Set(store.find(createdDefault, "true").map(({ name }) => name));
    for (const { record, name, template } of defaults) {
      if (createdNames.has(name)) continue;
      const values = typeof template === "function" ? template(store) : template;
      if (values) writeChange(store, record, readChange(store, record, values));
      // Also stored when a template function returns nothing, so that default is not tried again.
      store.insert(createdDefault, { name });
    }
  });
}
