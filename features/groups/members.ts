import type { Id } from "#common/api.ts";
import type { GroupMemberRole } from "#common/records/group.ts";
import type { GroupEntry, Membership } from "./store.ts";

export type MemberPair = { userId: Id; type: GroupMemberRole };
type People = Pick<GroupEntry, "members">;

const works = ["active", "invited"];
/** What those who are in a group as this or that are called together. */
export const places = { head: "heads", member: "members" } as const;

/** Who is in a group as what, and works here; each with a name of its own. */
export const activeGroupMembers = ({ members }: People, type: GroupMemberRole) =>
  (members ?? []).flatMap((member) =>
    member.type === type && member.user && works.includes(member.user.status)
      ? { ...member, user: member.user, name: member.user.name }
      : [],
  );
export type ActiveMember = ReturnType<typeof activeGroupMembers>[number];

/** The whole list of a group's people as it is saved, without somebody who goes, or with others who come. */
export const toGroupMemberPairs = (
  members: readonly Membership[] | null | undefined,
  added: Id[] = [],
  type: GroupMemberRole = "member",
) => [
  ...(members ?? []).flatMap(({ user, type: role }): MemberPair[] => (user ? [{ userId: user.id, type: role }] : [])),
  ...added.map((userId): MemberPair => ({ userId, type })),
];

/** Everybody who is in a group, also those who don't work here any more. */
export const idsOfPeople = ({ members }: People) => (members ?? []).flatMap(({ user }) => user?.id ?? []);
