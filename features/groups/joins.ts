import { joinTo } from "#core/records/joined.ts";
import type { Joins } from "#core/records/join.ts";
import type { GroupEntry } from "./store.ts";

/** The groups of an employee, with those who lead them. */
export const groupsOfPeople: Joins = { groups: joinTo("group", ["members.user"]) };

declare module "#core/records/joined.ts" {
  interface AddedMembers {
    "user.groups": GroupEntry[];
  }
}
