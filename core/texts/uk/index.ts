/*
 * Joins the Ukrainian parts into a single tree. Seven parts are spread into `components`, where a
 * later group replaces an earlier one of the same name, while `blocks` keeps a level of its own.
 * The tests also merge `sections` under the texts of each feature, so its structure matters beyond
 * core.
 */
import blocks from "./blocks.ts";
import cards from "./cards.ts";
import countries from "./countries.ts";
import fields from "./fields.ts";
import hooks from "./hooks.ts";
import lists from "./lists.ts";
import losses from "./losses.ts";
import menus from "./menus.ts";
import modals from "./modals.ts";
import months from "./months.ts";
import pages from "./pages.ts";
import people from "./people.ts";
import sections from "./sections.ts";
import time from "./time.ts";
import types from "./types.ts";

export default {
  hooks,
  components: { ...time, ...fields, ...lists, ...losses, ...menus, ...cards, ...people, blocks },
  modals,
  sections,
  pages,
  types,
  theme: { label: { dark: "Темна", light: "Світла", auto: "Як у системі" } },
  requests: {
    noAnswer: "Сервер не відповів. Спробуйте ще раз пізніше",
    tooLarge: "Файл завеликий для сервера",
    noConnection: "Немає з’єднання. Усе, що ви ввели, залишилося тут: спробуйте ще раз, коли воно відновиться.",
  },
  constants: { months, country: countries },
};
