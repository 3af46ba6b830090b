import type { Id } from "#common/api.ts";
import type { Store } from "../../engine/data/store.ts";
import { addJob, type Job } from "../../engine/jobs.ts";
import { partsOf, writeValues } from "./itemValues.ts";

/** Number of rows written at once: each item has one per field and option. Jobs update further items. */
const maxRows = 1000;
const jobName = "inventories.fit";

type Progress = { typeId: Id; after?: number };

/** Updates the values of items after a change of their type's fields and options. */
export function updateItemValues(store: Store, { typeId, after = 0 }: Progress): void {
  const parts = partsOf(store, typeId);
  const maxItems = Math.ceil(maxRows / (1 + parts.fields.length + parts.options.length));
  const items = store.all<{ id: Id; _row: number }>(
    "SELECT id, _row FROM inventory WHERE typeId = ? AND _row > ? ORDER BY _row LIMIT ?",
    typeId,
    after,
    maxItems,
  );
  // `{}` contains no new values, so existing ones are kept
  for (const { id } of items) writeValues(store, { id, typeId }, {}, parts);
  if (items.length === maxItems) addJob(store, jobName, store.now(), { typeId, after: items.at(-1)!._row } satisfies Progress);
}

export const itemValueJobs: Record<string, Job> = {
  [jobName]: { run: ({ tenant: { store }, payload }) => updateItemValues(store, payload as Progress) },
};
