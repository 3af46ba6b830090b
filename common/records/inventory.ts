import { choice, declareRecord, flag, link, links, many, moment, text, type RecordOf } from "../record.ts";

export const inventoryStatuses = ["inUse", "available", "archived"] as const;
export type InventoryStatus = (typeof inventoryStatuses)[number];

export const inventoryStates = ["ok", "broken", "repair"] as const;
export type InventoryState = (typeof inventoryStates)[number];

/** A thing that belongs to the company. */
export const inventory = declareRecord(
  "inventory",
  {
    name: text({ required: true, max: 190, folded: true }),
    note: text({ max: 5000 }),
    status: choice(inventoryStatuses, { required: true, default: "available" }),
    state: choice(inventoryStates, { required: true, default: "ok" }),
    typeId: link("inventoryType", { required: true }),
    /** Who has it. */
    userId: link("user"),
  },
  {
    fieldValues: many("inventoryFieldValue", "inventoryId"),
    valueOptions: many("inventoryValueOption", "inventoryId"),
    histories: many("inventoryHistory", "inventoryId", "-changeDate"),
    files: links("file"),
  },
);

/** What an item holds in a field of its type: there is one for every field, also without a value. */
export const inventoryFieldValue = declareRecord("inventoryFieldValue", {
  inventoryId: link("inventory", { required: true }),
  inventoryTypeBlockFieldId: text({ required: true }),
  value: text({ max: 190 }),
});

export const inventoryOptionEntityTypes = ["block_options", "field_options"] as const;
export type InventoryOptionEntityType = (typeof inventoryOptionEntityTypes)[number];

/** How an item stands to an option of its type, be it one of a block or of a field: there is one for each of them. */
export const inventoryValueOption = declareRecord("inventoryValueOption", {
  inventoryId: link("inventory", { required: true }),
  entityId: text({ required: true }),
  entityType: choice(inventoryOptionEntityTypes, { required: true }),
  selected: flag(),
});

/** What an item was after a change of its status, its state or its holder. */
export const inventoryHistory = declareRecord("inventoryHistory", {
  inventoryId: link("inventory", { required: true }),
  /** Who changed it. */
  userId: link("user"),
  status: choice(inventoryStatuses, { required: true }),
  state: choice(inventoryStates, { required: true }),
  note: text({ max: 5000 }),
  changeDate: moment({ required: true }),
});

export type Inventory = RecordOf<typeof inventory>;
export type InventoryFieldValue = RecordOf<typeof inventoryFieldValue>;
export type InventoryValueOption = RecordOf<typeof inventoryValueOption>;
export type InventoryHistory = RecordOf<typeof inventoryHistory>;
