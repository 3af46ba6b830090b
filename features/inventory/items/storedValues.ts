import type { Id } from "#common/api.ts";
import type { BlockField } from "../blocks.ts";
import type { InventoryEntry } from "../store.ts";

export type StoredValues = Pick<InventoryEntry, "fieldValues" | "valueOptions">;

/** Returns an item's values by the ids of fields and options. */
export function readStoredValues({ fieldValues, valueOptions }: StoredValues = {}) {
  const texts = new Map(fieldValues?.map(({ inventoryTypeBlockFieldId, value }) => [inventoryTypeBlockFieldId, value]));
  const selectedIds = new Set(valueOptions?.filter(({ selected }) => selected).map(({ entityId }) => entityId));
  return { textOf: (id: Id) => texts.get(id), isSelected: (id: Id) => selectedIds.has(id) };
}

/** Returns the selected options of a field. If a price has a single currency, it counts as selected. */
export const selectedOptions = ({ type, options }: Pick<BlockField, "type" | "options">, isSelected: (id: Id) => boolean) =>
  type === "PRICE" && options.length === 1 ? options : options.filter(({ id }) => isSelected(id));
