/*
 * Drops ids of deleted records from a figure's filters, and tells how much was lost by comparing
 * the filters before and after.
 */
import { details as detailNames, idsOf, toDetail, type Details, type DetailName } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import type { Store } from "../../engine/data/store.ts";

/** Removes deleted records from filters. */
export const withoutDeletedRecords = <Held extends Details>(store: Store, held: Held): Held =>
  Object.fromEntries(
    Object.entries(held).map(([name, value]) => {
      const asked = idsOf(value);
      if (asked.length === 0) return [name, value];
      // Sorting by `key`, the position in the JSON array, keeps the chosen order.
      const found = store.all<{ id: Id }>(
        `SELECT value AS id FROM json_each(?) WHERE value IN (SELECT id FROM ${detailNames[name as DetailName].kind}) ORDER BY key`,
        JSON.stringify(asked),
      );
      const ids = found.map(({ id }) => id);
      return [name, toDetail(name as DetailName, ids)];
    }),
  ) as Held;

/** Returns whether some or all records of a filter were deleted. */
export function lossOf(held: Details, there: Details): "some" | "all" | null {
  const counts = Object.keys(held).map((name) => [idsOf(held[name as DetailName]).length, idsOf(there[name as DetailName]).length]);
  // One emptied filter outweighs the rest: counts of [3, 2] and [1, 0] give "all", while [3, 2]
  // alone gives "some". Filters that were empty before are no loss.
  if (counts.some(([before, after]) => before! > 0 && after === 0)) return "all";
  return counts.some(([before, after]) => before! > after!) ? "some" : null;
}
