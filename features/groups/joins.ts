import type { Id } from "#common/api.ts";
import { joinTo, type RecordWith } from "#core/records/joined.ts";
import type { Joins } from "#core/records/join.ts";

/** The groups of an employee with their heads. */
export const groupsOfPeople: Joins = { groups: { kind: "group", joins: { heads: joinTo("groupsMembers", ["user"]) } } };

declare module "#core/records/joined.ts" {
  interface AddedProperties {
    "user.groups": { id: Id; name: string; heads?: RecordWith<"groupsMembers", "user">[] }[];
  }
}
