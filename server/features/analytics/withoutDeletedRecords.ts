import { details as detailNames, idsOf, toDetail, type Details, type DetailName } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import type { Store } from "../../engine/data/store.ts";

/** Removes deleted records from filters. */
export const withoutDeletedRecords = <D extends Details>(store: Store, details: D): D =>
  Object.fromEntries(
    Object.entries(details).map(([name, value]) => {
      const recordIds = idsOf(value);
      if (recordIds.length === 0) return [name, value];
      const found = store.all<{ id: Id }>(
        `SELECT value AS id FROM json_each(?) WHERE value IN (SELECT id FROM ${detailNames[name as DetailName].kind}) ORDER BY key`,
        JSON.stringify(recordIds),
      );
      const ids = found.map(({ id }) => id);
      return [name, toDetail(name as DetailName, ids)];
    }),
  ) as D;

/** Returns "all" if a filter has lost all its records, "some" if only some of them were deleted, and null without deletions. */
export function lossOf(stored: Details, existing: Details): "some" | "all" | null {
  const counts = Object.keys(stored).map((name) => [idsOf(stored[name as DetailName]).length, idsOf(existing[name as DetailName]).length]);
  if (counts.some(([before, after]) => before! > 0 && after === 0)) return "all";
  return counts.some(([before, after]) => before! > after!) ? "some" : null;
}
