/*
 * Joins the English texts into one object, whose nesting gives the paths of the keys, and derives
 * from it the type for other languages.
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
 * Spread files leave no trace in the path: `cardBox` from cards becomes `components.cardBox`,
 * while `blocks` keeps its own level. If two spread files share a top-level name, the later one
 * replaces the whole entry.
 */
const en = {
  hooks,
  components: { ...time, ...fields, ...lists, ...losses, ...menus, ...cards, ...people, blocks },
  modals,
  sections,
  pages,
  types,
  theme: { label: { dark: "Dark", light: "Light", auto: "Systemic" } },
  requests: {
    noAnswer: "Uncaught server error, please try again later",
    tooLarge: "The file is too large for the server",
    noConnection: "There is no connection. Whatever you have typed is still here: try again once it is back.",
  },
  constants: { months, country: countries },
};

export default en;

/** Structure that all languages implement. Keys consist of "core:" and the path. */
export type CoreTexts = typeof en;
