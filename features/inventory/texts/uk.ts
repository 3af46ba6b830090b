/*
 * Joins the Ukrainian texts into the same tree as the other languages, with the item texts spread
 * at the top level.
 */
import * as items from "./uk/items.ts";
import { rolesBlock } from "./uk/rights.ts";
import { types } from "./uk/types.ts";

/**
 * The widget's description quotes the labels of `available` and `inUse` from `uk/items.ts`.
 */
export default {
  ...items,
  types,
  widgets: {
    count: {
      name: "Інвентар: кількість",
      about: "Якщо нічого не вибрано, показує кількість інвентарю зі статусом «Доступно» або «Видано»",
    },
  },
  rolesBlock,
  navMenu: { group: "Інвентар", list: "Список", types: "Типи" },
  helmet: "Інвентар",
};
