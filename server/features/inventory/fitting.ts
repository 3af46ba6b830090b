import type { Id } from "#common/api.ts";
import type { Store } from "../../engine/data/store.ts";
import { scheduleIn, type Job } from "../../engine/jobs.ts";
import { partsOf, writeValues } from "./itemValues.ts";

/** Number of items that are updated immediately after a change of their type. Jobs update the others. */
const atOnce = 1000;
const jobName = "inventories.fit";

type Place = { typeId: Id; after?: number };

/** Updates the values of items after a change of their type's fields and options. */
export function fitItems(store: Store, { typeId, after = 0 }: Place): void {
  const parts = partsOf(store, typeId);
  const count = Math.ceil(atOnce / (1 + parts.fields.length + parts.options.length));
  const items = store.all<{ id: Id; _row: number }>(
    "SELECT id, _row FROM inventory WHERE typeId = ? AND _row > ? ORDER BY _row LIMIT ?",
    typeId,
    after,
    count,
  );
  for (const { id } of items) writeValues(store, { id, typeId }, {}, parts);
  if (items.length === count) scheduleIn(store, jobName, store.now(), { typeId, after: items.at(-1)!._row } satisfies Place);
}

export const fittingJobs: Record<string, Job> = {
  [jobName]: { run: ({ tenant: { store }, payload }) => fitItems(store, payload as Place) },
};
