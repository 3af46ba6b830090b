/*
 * Gathers the record IDs mentioned in the filters of a response, loads those records from the
 * store and merges a few of their properties into the same response, which it changes in place.
 */
import { details as detailNames, idsOf, isDetail } from "#common/analyticsDetails.ts";
import type { ApiEnvelope, Id } from "#common/api.ts";
import { analyticBlock, analyticSectionFieldValue } from "#common/records/analyticReport.ts";
import { analyticSectionField } from "#common/records/analyticSchema.ts";
import type { Call } from "../../engine/call.ts";
import { pick } from "../../engine/data/kind.ts";

/** Adds the names of the records by which figures are filtered. Readers of a report can see them even if they cannot open the records. */
export function withRecordNames<Result extends Id | Id[] | null>({ store }: Call, response: ApiEnvelope<Result>): ApiEnvelope<Result> {
  // Grouped by kind, so that one query per kind is enough however many filters mention it.
  // Repeated IDs may stay, since `IN` ignores them.
  const ids = new Map<string, Id[]>();
  const filterProperties = [
    [analyticSectionField.kind, "details"],
    [analyticSectionFieldValue.kind, "details"],
    [analyticBlock.kind, "filters"],
  ] as const;
  for (const [kind, property] of filterProperties)
    for (const record of Object.values(response.data[kind] ?? {}))
      for (const [name, value] of Object.entries((record as Record<string, object>)[property] ?? {})) {
        // Other names have no entry in `detailNames`, so reading their kind would fail.
        if (!isDetail(name)) continue;
        const kindName = detailNames[name].kind;
        ids.set(kindName, [...(ids.get(kindName) ?? []), ...idsOf(value)]);
      }
  for (const [kind, recordIds] of ids) {
    const found = store.find(store.kinds.get(kind)!.record, "id IN (SELECT value FROM json_each(?))", JSON.stringify(recordIds));
    // Avoids adding an empty group for a kind whose records no longer exist.
    if (found.length === 0) continue;
    const names = found.map((record) => [record.id, pick(record, ["id", "name", "ordering", "color"])]);
    response.data[kind] = { ...response.data[kind], ...Object.fromEntries(names) };
  }
  return response;
}
