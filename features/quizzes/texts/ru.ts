/*
 * Assembles the Russian quiz texts into one object. Tests, settings, links and external texts are
 * merged into shared groups, while questions, collections and results keep their own keys, so
 * their inner components and pages cannot collide with the shared ones.
 */
import collections from "./ru/collections.ts";
import * as external from "./ru/external.ts";
import * as links from "./ru/links.ts";
import questions from "./ru/questions.ts";
import results from "./ru/results.ts";
import { rolesBlock } from "./ru/roles.ts";
import * as settings from "./ru/settings.ts";
import * as tests from "./ru/tests.ts";

/**
 * The explicit components, pages and module keys must follow the two spreads. Spreading settings
 * replaces the components taken from tests, and the merged object below restores both. Merging is
 * one level deep, so if two sources share a component name, the later one wins whole.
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
  navMenu: { group: "Тесты", tests: "Список", questions: "Вопросы", collections: "Коллекции вопросов", results: "Результаты" },
  helmetExternal: "Тест",
};
