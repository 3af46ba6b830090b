/*
 * Declares the store of field groups, whose records are loaded together with their fields.
 */
import { fieldGroup } from "#common/records/field.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";

export type FieldGroupWithFields = RecordWith<"fieldGroup">;

export const fields = declareSection({
  key: "fields",
  record: fieldGroup,
  one: "Field",
  path: "/fields/groups",
  module: ["hr", "recruiting"],
  relations: { item: ["fields"] },
  requestRelations: { select: ["fields"] },
  isSortedManually: true,
  permissionToSaveSearch: "write",
  savedListState: ["filters"],
  savedAs: "fields.groups.list",
  event: "fields:groups.update",
  // Without a selected entity every group matches; with "users" selected, a group for "candidates"
  // does not.
  matches: ({ entity }, filters) => !filters.entity || filters.entity === entity,
});
