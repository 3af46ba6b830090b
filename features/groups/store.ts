import { group } from "#common/records/group.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";
import { groupsNames } from "./names.ts";

export type GroupEntry = RecordWith<"group">;

export const groups = declareSection({
  ...groupsNames,
  record: group,
  // without `members`: a group may have thousands, which its page loads separately in parts
  requestRelations: { item: ["heads"] },
  paged: true,
  hasPage: true,
  savedListState: ["filters", "perPage", "page"],
  savedAs: "groups.common.list",
});
