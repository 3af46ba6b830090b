/*
 * Combines the English texts of the tests feature into one object, whose key paths are what the
 * components pass to `t`.
 */
import collections from "./en/collections.ts";
import * as external from "./en/external.ts";
import * as links from "./en/links.ts";
import questions from "./en/questions.ts";
import results from "./en/results.ts";
import { rolesBlock } from "./en/roles.ts";
import * as settings from "./en/settings.ts";
import * as tests from "./en/tests.ts";

/**
 * Spreads are shallow, so `components`, `pages` and `module.notification` are merged explicitly.
 * Otherwise the groups from `settings` would replace those from `tests`.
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
  navMenu: { group: "Tests", tests: "List", questions: "Questions", collections: "Question collections", results: "Results" },
  helmetExternal: "Test",
};
