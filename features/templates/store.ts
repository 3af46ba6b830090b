/*
 * Declares the templates section that the list, the pages and the pickers share.
 */
import { template } from "#common/records/template.ts";
import { declareSection } from "#kit/section/section.ts";

export const templates = declareSection({
  key: "templates",
  record: template,
  delaysReload: true,
  permissionToSaveSearch: "write",
  savedListState: ["filters"],
  // With "archived" selected, an active template is left out; an empty status or "all" keeps every
  // record.
  matches: ({ status }, filters) => !filters.status || filters.status === "all" || filters.status === status,
});
