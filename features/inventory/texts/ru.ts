/*
 * Joins the Russian texts into the same tree as the English ones, with the item texts spread at
 * the top level.
 */
import * as items from "./ru/items.ts";
import { rolesBlock } from "./ru/rights.ts";
import { types } from "./ru/types.ts";

/**
 * The widget's description quotes two status labels from `ru/items.ts`, so they change together.
 */
export default {
  ...items,
  types,
  widgets: {
    count: {
      name: "Инвентарь: количество",
      about: "Если ничего не выбрано, показывает количество инвентаря со статусом «Доступно» или «Выдано»",
    },
  },
  rolesBlock,
  navMenu: { group: "Инвентарь", list: "Список", types: "Типы" },
  helmet: "Инвентарь",
};
