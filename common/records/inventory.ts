import { choice, declareRecord, flag, link, links, many, moment, text, type RecordOf } from "../record.ts";

/** Availability of an item. */
export const inventoryStatuses = ["inUse", "available", "archived"] as const;
export type InventoryStatus = (typeof inventoryStatuses)[number];

/** Condition of an item. Unlike its status, it does not say whether the item is in use. */
export const inventoryStates = ["ok", "broken", "repair"] as const;
export type InventoryState = (typeof inventoryStates)[number];

/** Inventory item. */
export const inventory = declareRecord(
  "inventory",
  {
    name: text({ required: true, max: 190, folded: true }),
    note: text({ max: 5000 }),
    /** Availability. */
    status: choice(inventoryStatuses, { required: true, default: "available" }),
    /** Condition. */
    state: choice(inventoryStates, { required: true, default: "ok" }),
    typeId: link("inventoryType", { required: true }),
    /** Current holder. */
    userId: link("user"),
  },
  {
    fieldValues: many("inventoryFieldValue", "inventoryId"),
    valueOptions: many("inventoryValueOption", "inventoryId"),
    histories: many("inventoryHistory", "inventoryId", "-changeDate"),
    files: links("file"),
  },
);

/** Value of one field of the item's type. Fields without a value have a row, too. */
export const inventoryFieldValue = declareRecord("inventoryFieldValue", {
  inventoryId: link("inventory", { required: true }),
  inventoryTypeBlockFieldId: text({ required: true }),
  value: text({ max: 190 }),
});

export const inventoryOptionEntityTypes = ["block_options", "field_options"] as const;
export type InventoryOptionEntityType = (typeof inventoryOptionEntityTypes)[number];

/** Whether an item has one of the options that its type's blocks and fields offer. Options that are not selected have a row, too. */
export const inventoryValueOption = declareRecord("inventoryValueOption", {
  inventoryId: link("inventory", { required: true }),
  entityId: text({ required: true }),
  entityType: choice(inventoryOptionEntityTypes, { required: true }),
  selected: flag(),
});

/** Snapshot after a change of status, state or holder. */
export const inventoryHistory = declareRecord("inventoryHistory", {
  inventoryId: link("inventory", { required: true }),
  /** Author of the change. */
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
