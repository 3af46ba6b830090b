/*
 * Assembles the Ukrainian quiz texts into one object with the same top-level layout as the Russian
 * bundle, so one key path can serve both languages. Only navMenu and helmetExternal are worded
 * here; the rest comes from the imports.
 */
import collections from "./uk/collections.ts";
import * as external from "./uk/external.ts";
import * as links from "./uk/links.ts";
import questions from "./uk/questions.ts";
import results from "./uk/results.ts";
import { rolesBlock } from "./uk/roles.ts";
import * as settings from "./uk/settings.ts";
import * as tests from "./uk/tests.ts";

/**
 * Later keys win, so the merged components, pages and module must stay below the spreads. Moved
 * above them, components would be replaced by the settings group alone, and the link and external
 * texts in it would be lost.
 */
export default {
  ...tests,
  ...settings,
  components: { ...tests.components, ...settings.components, ...links.components, ...external.components },
  pages: { ...tests.pages, ...links.pages, ...external.pages },
  modals: links.modals,
  module: { notification: { ...tests.module.notification, ...links.module.notification } },
  questions,
  collections,
  results,
  rolesBlock,
  navMenu: { group: "Тести", tests: "Список", questions: "Запитання", collections: "Колекції запитань", results: "Результати" },
  helmetExternal: "Тест",
};
