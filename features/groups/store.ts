import { group } from "#common/records/group.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";
import { groupsNames } from "./names.ts";

/** A group as screens show it, with its people. */
export type GroupEntry = RecordWith<"group", "members.user">;
export type Membership = NonNullable<GroupEntry["members"]>[number];

export const groups = declareSection({
  ...groupsNames,
  record: group,
  relations: { item: ["members.user"] },
  // a worker of its own follows them
  event: false,
  paged: true,
  hasPage: true,
  savedBesides: ["filters", "perPage", "page"],
  // a copy has the text of a group and not its people
  notCopied: ["members"],
});
