/*
 * Joins the English texts into one tree. The item texts are spread, so their `constants` lies
 * beside `types` and `navMenu`.
 */
import * as items from "./en/items.ts";
import { rolesBlock } from "./en/rights.ts";
import { types } from "./en/types.ts";

export default {
  ...items,
  types,
  widgets: {
    count: { name: "Inventory: number", about: "By default, displays the number of inventory items with the statuses Available, In Use" },
  },
  rolesBlock,
  navMenu: { group: "Inventories", list: "List", types: "Types" },
  helmet: "Inventories",
};
