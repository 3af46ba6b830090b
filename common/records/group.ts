import { calculated, choice, declareRecord, flag, link, owned, text, type RecordOf } from "../record.ts";

export const groupMemberRoles = ["member", "head"] as const;
export type GroupMemberRole = (typeof groupMemberRoles)[number];

/** Group of employees, such as a project team. */
export const group = declareRecord(
  "group",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    /** Whether the group has a wall. */
    postsEnabled: flag(),
    /** Reactions and comments on the posts of the wall. */
    allowReactions: flag(),
    allowComments: flag(),
  },
  { members: owned("groupsMembers", "groupId") },
  // Sent instead of all members, of which there can be thousands.
  calculated<{
    /** Whether the current user is a head. */
    isLed?: boolean;
    /** Number of heads, including former employees. */
    headsCount?: number;
    /** Number of heads and members, including former employees. */
    membersCount?: number;
    activeHeads?: number;
    /** Without heads. */
    activeMembers?: number;
  }>(),
);

/** Membership of an employee, as head or member. */
export const groupsMembers = declareRecord("groupsMembers", {
  groupId: link("group", { required: true }),
  userId: link("user", { required: true }),
  type: choice(groupMemberRoles, { required: true, default: "member" }),
});

export type Group = RecordOf<typeof group>;
