import { group } from "#common/records/group.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";
import { groupsNames } from "./names.ts";

export type GroupEntry = RecordWith<"group">;

export const groups = declareSection({
  ...groupsNames,
  record: group,
  // its people may be thousands, of whom the pages ask for a few; those who lead it stand on the pages of others too
  asks: { item: ["heads"] },
  paged: true,
  hasPage: true,
  savedBesides: ["filters", "perPage", "page"],
});
