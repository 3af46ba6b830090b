import { inventoryFieldIconNames, inventoryFieldTypes } from "../inventoryFields.ts";
import { calculated, choice, declareRecord, flag, json, link, many, number, owned, text, type RecordOf } from "../record.ts";

/** Fields, single-choice options and multiple-choice options. */
export const inventoryBlockTypes = ["field_group", "radio_group", "checkbox_group"] as const;
export type InventoryBlockType = (typeof inventoryBlockTypes)[number];

/** Zero-based position. */
const ordering = number({ integer: true, min: 0 });
const label = text({ required: true, max: 190 });

/** Type of inventory with its fields, such as laptops. */
export const inventoryType = declareRecord(
  "inventoryType",
  {
    name: text({ required: true, max: 190, folded: true }),
    note: text({ max: 5000 }),
    /** Whether items can have files. */
    withFiles: flag(),
  },
  { blocks: owned("inventoryTypeBlock", "inventoryTypeId", "ordering"), inventories: many("inventory", "typeId") },
  calculated<{ inventoriesCount?: number }>(),
);

export const inventoryTypeBlock = declareRecord(
  "inventoryTypeBlock",
  {
    inventoryTypeId: link("inventoryType", { required: true }),
    name: text({ required: true, max: 190 }),
    type: choice(inventoryBlockTypes, { required: true }),
    ordering,
  },
  {
    fields: owned("inventoryTypeBlockField", "blockId", "ordering"),
    options: owned("inventoryTypeBlockOption", "blockId", "ordering"),
  },
);

export const inventoryTypeBlockField = declareRecord(
  "inventoryTypeBlockField",
  {
    blockId: link("inventoryTypeBlock", { required: true }),
    /** Names of a period's two days are joined: "Bought|Warranty until". */
    name: text({ required: true, max: 381 }),
    type: choice(inventoryFieldTypes, { required: true }),
    icon: choice(inventoryFieldIconNames, { required: true, default: "Circle" }),
    ordering,
    /** Removed options of a price, set by the service. Amounts that were entered in these currencies keep them. */
    formerCurrencies: json<{ id: string; label: string }[]>(),
  },
  { options: owned("inventoryTypeBlockFieldOption", "fieldId", "ordering") },
);

/** Variant, or currency code. */
export const inventoryTypeBlockFieldOption = declareRecord("inventoryTypeBlockFieldOption", {
  fieldId: link("inventoryTypeBlockField", { required: true }),
  label,
  ordering,
});

export const inventoryTypeBlockOption = declareRecord("inventoryTypeBlockOption", {
  blockId: link("inventoryTypeBlock", { required: true }),
  label,
  ordering,
});

export type InventoryType = RecordOf<typeof inventoryType>;
export type InventoryTypeBlock = RecordOf<typeof inventoryTypeBlock>;
export type InventoryTypeBlockField = RecordOf<typeof inventoryTypeBlockField>;
export type InventoryTypeBlockFieldOption = RecordOf<typeof inventoryTypeBlockFieldOption>;
export type InventoryTypeBlockOption = RecordOf<typeof inventoryTypeBlockOption>;
