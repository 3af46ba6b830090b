/*
 * Joins the English texts of the candidates feature, which are split by topic under ./en, into one
 * tree. The nesting is what the rest of the code relies on: a key such as
 * candidates:components.candidatesSettings.form is a path through this object, so moving or
 * renaming a property breaks each place that spells out its path. The texts of one topic file may
 * land in different branches: those of list.ts go partly to components and partly to pages.
 */
import { boxes } from "./en/boxes.ts";
import { form, formParts } from "./en/form.ts";
import { hiringParts } from "./en/hirings.ts";
import { history } from "./en/history.ts";
import { filters, listParts, list } from "./en/list.ts";
import { modals } from "./en/modals.ts";
import { pages } from "./en/pages.ts";
import { rolesBlock } from "./en/rights.ts";
import { candidatesSettings, settings, widgets } from "./en/settings.ts";

/**
 * Order matters where objects are spread. If two of them share a top-level name, the later one
 * replaces the earlier one entirely, without merging, and the named properties after the spreads
 * win over all of them. A property called form inside formParts would thus vanish behind the form
 * texts. The same holds for pages, where list is set after the spread. The names in double braces,
 * such as {{message}}, are filled in by i18next and must match what the caller passes.
 */
export default {
  components: { ...boxes, ...formParts, ...hiringParts, ...listParts, candidatesSettings, filters, form, history },
  constants: {
    status: {
      activateAction: "Activate",
      archiveAction: "Archive",
      active: "Active",
      archived: "Archived",
      started: "Started",
      assigned: "Assigned",
      completed: "Completed",
      inReview: "In review",
    },
  },
  modals,
  module: {
    notification: {
      create: { message: "The candidate '{{message}}' is successfully created" },
      update: { message: "The candidate '{{message}}' is successfully updated" },
      delete: { message: "The candidate '{{message}}' is successfully deleted" },
      validation: { title: "Validation error" },
      error: { parseCvErrorMessage: "An error occurred while parsing CV" },
    },
  },
  navMenu: { candidates: "Candidates" },
  helmet: "Candidates",
  pages: { ...pages, list },
  rolesBlock,
  settings,
  widgets,
};
