import type { Id } from "#common/api.ts";
import { inventoryFieldKinds, type InventoryFieldType } from "#common/inventoryFields.ts";
import { inventoryFieldValue, inventoryValueOption, type Inventory, type InventoryOptionEntityType } from "#common/records/inventory.ts";
import { inventoryTypeBlockField, inventoryTypeBlockFieldOption, inventoryTypeBlockOption } from "#common/records/inventoryType.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { textOf } from "#common/values.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";

type Option = {
  id: Id;
  label: string;
  /** Block or field to which the option belongs. */
  owner: Id;
  entityType: InventoryOptionEntityType;
  isOneOfMany: number;
  isCurrency: number;
  /** 1 for a removed currency, which only amounts that were entered in it keep. */
  isFormer: number;
};

const fieldsOf = (store: Store, typeId: Id) =>
  store.all<{ id: Id; type: InventoryFieldType }>(
    `SELECT field.id, field.type FROM inventoryTypeBlockField AS field
     JOIN inventoryTypeBlock AS block ON block.id = field.blockId WHERE block.inventoryTypeId = ?`,
    typeId,
  );

/** Returns the options of a type. Only blocks of checkboxes allow an item to have several of their options. */
const optionsOf = (store: Store, typeId: Id) =>
  store.all<Option>(
    `SELECT option.id, label, blockId AS owner, 'block_options' AS entityType, block.type = 'radio_group' AS isOneOfMany,
       0 AS isCurrency, 0 AS isFormer
     FROM inventoryTypeBlockOption AS option JOIN inventoryTypeBlock AS block ON block.id = option.blockId WHERE inventoryTypeId = ?1
     UNION ALL
     SELECT option.id, label, fieldId, 'field_options', 1, field.type = 'PRICE', 0
     FROM inventoryTypeBlockFieldOption AS option JOIN inventoryTypeBlockField AS field ON field.id = option.fieldId
     JOIN inventoryTypeBlock AS block ON block.id = field.blockId WHERE inventoryTypeId = ?1
     UNION ALL
     SELECT former.value ->> 'id', former.value ->> 'label', field.id, 'field_options', 1, 1, 1
     FROM inventoryTypeBlockField AS field JOIN inventoryTypeBlock AS block ON block.id = field.blockId, json_each(formerCurrencies) AS former
     WHERE inventoryTypeId = ?1`,
    typeId,
  );

type EntryOptions = {
  /** Property of the form that contains the entries, for errors. */
  property: string;
  /** Property of an entry with the id of its field or option. */
  idProperty: string;
  /** Fields or options of the item's type. */
  definitions: { id: Id }[];
  /** Record kinds of the fields or options. */
  kinds: RecordDeclaration[];
};

/** Returns the entries of a form by the id of their field or option. Entries for deleted fields and options are ignored. */
function readEntries(store: Store, sent: unknown = [], { property, idProperty, definitions, kinds }: EntryOptions): Map<Id, Row> {
  if (!Array.isArray(sent)) throw invalidFields({ [property]: "list" });
  const entries = new Map(sent.map((entry: Row | null) => [textOf(entry?.[idProperty]), entry ?? {}]));
  const allowedIds = new Set(definitions.map(({ id }) => id));
  for (const id of entries.keys()) {
    if (allowedIds.has(id)) continue;
    if (kinds.some((kind) => store.get(kind, id))) throw invalidFields({ [property]: "foreign" });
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
  const kinds = [inventoryTypeBlockField];
  const entries = readEntries(store, sent, { property: "fields", idProperty: "fieldId", definitions: fields, kinds });
  const stored = new Map(
    store.find(inventoryFieldValue, "inventoryId = ?", inventoryId).map((value) => [value.inventoryTypeBlockFieldId, value]),
  );
  for (const { id, type } of fields) {
    const existing = stored.get(id);
    stored.delete(id);
    const sentField = entries.get(id);
    if (existing && (!sentField || sentField.value === undefined)) continue;
    const read = inventoryFieldKinds[type].read(sentField?.value);
    if (read.error) throw invalidFields({ fields: [read.error] });
    if (!existing) store.insert(inventoryFieldValue, { inventoryId, inventoryTypeBlockFieldId: id, value: read.value });
    else if (existing.value !== read.value) store.update(inventoryFieldValue, existing.id, { value: read.value });
  }
  for (const obsolete of stored.values()) store.removeInTransaction(inventoryFieldValue, obsolete.id);
}

/**
 * Returns the currency of a price. An amount keeps a removed currency until the same one is available again. Without an amount, the only
 * available currency is selected.
 */
function currencyOf(currencies: Option[], selected: Option | undefined, hasAmount: () => boolean): Option | undefined {
  const available = currencies.filter(({ isFormer }) => !isFormer);
  const same = available.find(({ label }) => label === selected?.label);
  if (same) return same;
  if (selected && hasAmount()) return selected;
  return available.length === 1 ? available[0] : undefined;
}

function writeOptions(store: Store, inventoryId: Id, options: Parts["options"], sent: unknown): void {
  const kinds = [inventoryTypeBlockOption, inventoryTypeBlockFieldOption];
  const entries = readEntries(store, sent, { property: "options", idProperty: "entityId", definitions: options, kinds });
  const stored = new Map(store.find(inventoryValueOption, "inventoryId = ?", inventoryId).map((option) => [option.entityId, option]));
  for (const group of Map.groupBy(options, ({ owner }) => owner).values()) {
    const { owner, entityType, isOneOfMany, isCurrency } = group[0]!;
    const sentOptions = group.filter(({ id }) => entries.get(id)?.selected === true);
    if (isOneOfMany && sentOptions.length > 1) throw invalidFields({ options: "choice" });
    const replacesSelection = isOneOfMany && sentOptions.length > 0;
    const selectedOptions = group.filter(({ id }) => {
      const sentSelection = entries.get(id)?.selected;
      const keepsSelection = sentSelection === undefined && !replacesSelection;
      return keepsSelection ? stored.get(id)?.selected : sentSelection === true;
    });
    const hasAmount = () =>
      store.find(inventoryFieldValue, "inventoryId = ? AND inventoryTypeBlockFieldId = ? AND value IS NOT NULL", inventoryId, owner)
        .length > 0;
    const finalOptions = new Set(isCurrency ? [currencyOf(group, selectedOptions[0], hasAmount)] : selectedOptions);
    for (const option of group) {
      const { id: entityId, isFormer } = option;
      const selected = finalOptions.has(option);
      if (isFormer && !selected) continue;
      const existing = stored.get(entityId);
      stored.delete(entityId);
      if (!existing) store.insert(inventoryValueOption, { inventoryId, entityId, entityType, selected });
      else if (existing.selected !== selected) store.update(inventoryValueOption, existing.id, { selected });
    }
  }
  for (const obsolete of stored.values()) store.removeInTransaction(inventoryValueOption, obsolete.id);
}
