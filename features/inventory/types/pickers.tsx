/*
 * Builds the single and multiple select fields for inventory types from their store.
 */
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { inventoryTypes } from "../store.ts";

export const { SingleSelectField: InventoryTypesSingleSelectField, MultiSelectField: InventoryTypesMultiSelectField } = sectionPickers(
  inventoryTypes,
  { one: "inventoryType", many: "types" },
);
