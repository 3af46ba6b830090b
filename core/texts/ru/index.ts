/*
 * Joins the Russian texts into one object with the same top-level sections as the English one, so
 * a key's path does not depend on the language.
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

/**
 * The component files are spread in the same order as in English, so a name that occurs in two of
 * them is taken from the same file in both languages.
 */
export default {
  hooks,
  components: { ...time, ...fields, ...lists, ...losses, ...menus, ...cards, ...people, blocks },
  modals,
  sections,
  pages,
  types,
  theme: { label: { dark: "Темная", light: "Светлая", auto: "Как в системе" } },
  requests: {
    noAnswer: "Сервер не ответил. Попробуйте еще раз позже",
    tooLarge: "Файл слишком большой для сервера",
    noConnection: "Нет соединения. Все, что вы ввели, осталось здесь: попробуйте еще раз, когда оно восстановится.",
  },
  constants: { months, country: countries },
};
