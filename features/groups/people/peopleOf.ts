import type { Id } from "#common/api.ts";
import type { GroupMemberRole } from "#common/records/group.ts";
import { isCurrentEmployee } from "#common/records/user.ts";
import type { GroupEntry } from "../store.ts";

type Members = GroupEntry["members"];

/** Returns the heads or the other members in a list of both. */
export const peopleOf = (members: Members, type: GroupMemberRole) =>
  (members ?? []).flatMap(({ user, ...member }) => (user && member.type === type ? { ...member, user, name: user.name } : []));

/** Like `peopleOf`, without former employees. */
export const currentPeopleOf = (members: Members, type: GroupMemberRole) =>
  peopleOf(members, type).filter(({ user }) => isCurrentEmployee(user.status));

/** Checks whether a user is a head of a group. */
export const isLedBy = ({ isLed, members }: GroupEntry, userId: Id | null) =>
  isLed ?? peopleOf(members, "head").some(({ user }) => user.id === userId);
