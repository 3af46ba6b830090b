import type { Id } from "#common/api.ts";
import { inventoryFieldKinds, type InventoryFieldType } from "#common/inventoryFields.ts";
import { inventoryFieldValue, inventoryValueOption, type Inventory, type InventoryOptionEntityType } from "#common/records/inventory.ts";
import { inventoryTypeBlockField, inventoryTypeBlockFieldOption, inventoryTypeBlockOption } from "#common/records/inventoryType.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { textOf } from "#common/values.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalid } from "../../engine/refusal.ts";

type Option = { id: Id; owner: Id; entityType: InventoryOptionEntityType; isOneOfMany: number; isCurrency: number };

const fieldsOf = (store: Store, typeId: Id) =>
  store.all<{ id: Id; type: InventoryFieldType }>(
    `SELECT field.id, field.type FROM inventoryTypeBlockField AS field
     JOIN inventoryTypeBlock AS block ON block.id = field.blockId WHERE block.inventoryTypeId = ?`,
    typeId,
  );

/** Returns the options of a type. An item has at most one per owner, unless the block allows several. */
const optionsOf = (store: Store, typeId: Id) =>
  store.all<Option>(
    `SELECT option.id, blockId AS owner, 'block_options' AS entityType, block.type = 'radio_group' AS isOneOfMany, 0 AS isCurrency
     FROM inventoryTypeBlockOption AS option JOIN inventoryTypeBlock AS block ON block.id = option.blockId WHERE inventoryTypeId = ?1
     UNION ALL
     SELECT option.id, fieldId, 'field_options', 1, field.type = 'PRICE'
     FROM inventoryTypeBlockFieldOption AS option JOIN inventoryTypeBlockField AS field ON field.id = option.fieldId
     JOIN inventoryTypeBlock AS block ON block.id = field.blockId WHERE inventoryTypeId = ?1`,
    typeId,
  );

/** Returns the entries of a form by their reference. Deleted ones are ignored. */
function readEntries(store: Store, property: string, by: string, sent: unknown = [], known: Set<Id>, kinds: RecordDeclaration[]) {
  if (!Array.isArray(sent)) throw invalid({ [property]: "list" });
  const entries = new Map(sent.map((entry: Row | null) => [textOf(entry?.[by]), entry ?? {}]));
  for (const id of entries.keys()) {
    if (known.has(id)) continue;
    if (kinds.some((kind) => store.get(kind, id))) throw invalid({ [property]: "foreign" });
    entries.delete(id);
  }
  return entries;
}

/** Returns the fields and options of a type. */
export const partsOf = (store: Store, typeId: Id) => ({ fields: fieldsOf(store, typeId), options: optionsOf(store, typeId) });
type Parts = ReturnType<typeof partsOf>;

/**
 * Updates an item's fields and options from a form. Missing ones keep their value, and afterwards there is exactly one row per field and
 * option.
 */
export function writeValues(
  store: Store,
  { id, typeId }: Pick<Inventory, "id" | "typeId">,
  { fields, options }: Row,
  parts = partsOf(store, typeId),
): void {
  writeFields(store, id, parts.fields, fields);
  writeOptions(store, id, parts.options, options);
}

function writeFields(store: Store, inventoryId: Id, fields: Parts["fields"], sent: unknown): void {
  const entries = readEntries(store, "fields", "fieldId", sent, new Set(fields.map(({ id }) => id)), [inventoryTypeBlockField]);
  const held = new Map(
    store.find(inventoryFieldValue, "inventoryId = ?", inventoryId).map((value) => [value.inventoryTypeBlockFieldId, value]),
  );
  for (const { id, type } of fields) {
    const known = held.get(id);
    held.delete(id);
    const said = entries.get(id);
    if (known && (!said || said.value === undefined)) continue;
    const read = inventoryFieldKinds[type].read(said?.value);
    if (read.fault) throw invalid({ fields: [read.fault] });
    if (!known) store.insert(inventoryFieldValue, { inventoryId, inventoryTypeBlockFieldId: id, value: read.value });
    else if (known.value !== read.value) store.update(inventoryFieldValue, known.id, { value: read.value });
  }
  for (const gone of held.values()) store.drop(inventoryFieldValue, gone.id);
}

function writeOptions(store: Store, inventoryId: Id, options: Parts["options"], sent: unknown): void {
  const entries = readEntries(store, "options", "entityId", sent, new Set(options.map(({ id }) => id)), [
    inventoryTypeBlockOption,
    inventoryTypeBlockFieldOption,
  ]);
  const held = new Map(store.find(inventoryValueOption, "inventoryId = ?", inventoryId).map((option) => [option.entityId, option]));
  for (const group of Map.groupBy(options, ({ owner }) => owner).values()) {
    const { entityType, isOneOfMany, isCurrency } = group[0]!;
    const chosen = group.filter(({ id }) => entries.get(id)?.selected === true);
    if (isOneOfMany && chosen.length > 1) throw invalid({ options: "choice" });
    for (const { id: entityId } of group) {
      const known = held.get(entityId);
      held.delete(entityId);
      const said = entries.get(entityId)?.selected;
      // A new selection replaces the previous one.
      const isReplaced = isOneOfMany && chosen.length > 0;
      // A price always has a currency.
      const isOnly = isCurrency === 1 && group.length === 1;
      const selected = isOnly || (said === undefined && !isReplaced ? !!known?.selected : said === true);
      if (!known) store.insert(inventoryValueOption, { inventoryId, entityId, entityType, selected });
      else if (known.selected !== selected) store.update(inventoryValueOption, known.id, { selected });
    }
  }
  for (const gone of held.values()) store.drop(inventoryValueOption, gone.id);
}
