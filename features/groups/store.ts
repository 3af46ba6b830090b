import { group } from "#common/records/group.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";
import { groupsNames } from "./names.ts";

export type GroupEntry = RecordWith<"group">;

export const groups = declareSection({
  ...groupsNames,
  record: group,
  // a group may have thousands of members, so pages load only some; other pages show its heads
  requestRelations: { item: ["heads"] },
  paged: true,
  hasPage: true,
  savedBesides: ["filters", "perPage", "page"],
});
