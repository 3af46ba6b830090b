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

type FieldOptions = Pick<BlockField, "type" | "options" | "formerCurrencies">;

/**
 * Returns the selected options of a field. An amount can have a currency that is no longer available. Otherwise, if a price has a single
 * currency, it counts as selected.
 */
export function selectedOptions({ type, options, formerCurrencies }: FieldOptions, isSelected: (id: Id) => boolean) {
  const selected = [...options, ...(formerCurrencies ?? [])].filter(({ id }) => isSelected(id));
  return type === "PRICE" && selected.length === 0 && options.length === 1 ? options : selected;
}
