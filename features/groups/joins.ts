import type { Id } from "#common/api.ts";
import { joinTo, type RecordWith } from "#core/records/joined.ts";
import type { Joins } from "#core/records/join.ts";

/** The groups of an employee with their heads, and their members if the server does not omit them. */
export const groupsOfPeople: Joins = { groups: joinTo("group", ["members.user"]) };

declare module "#core/records/joined.ts" {
  interface AddedProperties {
    "user.groups": { id: Id; name: string; members?: RecordWith<"groupsMembers", "user">[] | null }[];
  }
}
