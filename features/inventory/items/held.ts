import type { Id } from "#common/api.ts";
import type { BlockField } from "../blocks.ts";
import type { InventoryEntry } from "../store.ts";

export type Held = Pick<InventoryEntry, "fieldValues" | "valueOptions">;

/** What an item holds, by the ids of fields and options. */
export function toFormValues({ fieldValues, valueOptions }: Held = {}) {
  const texts = new Map(fieldValues?.map(({ inventoryTypeBlockFieldId, value }) => [inventoryTypeBlockFieldId, value]));
  const chosen = new Set(valueOptions?.filter(({ selected }) => selected).map(({ entityId }) => entityId));
  return { textOf: (id: Id) => texts.get(id), isChosen: (id: Id) => chosen.has(id) };
}

/** The options that an item has in a field. The only currency of a price counts as chosen, whatever the item says. */
export const selectedOptions = ({ type, options }: Pick<BlockField, "type" | "options">, isChosen: (id: Id) => boolean) =>
  type === "PRICE" && options.length === 1 ? options : options.filter(({ id }) => isChosen(id));
