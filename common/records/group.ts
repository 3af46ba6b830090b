import type { Id } from "../api.ts";
import { calculated, choice, declareRecord, flag, link, owned, text, type RecordOf } from "../record.ts";

export const groupMemberRoles = ["member", "head"] as const;
export type GroupMemberRole = (typeof groupMemberRoles)[number];

/** Employees who have something in common, be it a project or running on Sundays. */
export const group = declareRecord(
  "group",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    /** It has a wall of its own; the other two say what is offered under the posts there. */
    postsEnabled: flag(),
    allowReactions: flag(),
    allowComments: flag(),
  },
  { members: owned("groupsMembers", "groupId") },
  calculated<{
    /** Those of its members who lead it. Where their rows stand for all others, there may be thousands of them. */
    heads: Id[];
    /** Whoever asks is one of them. */
    isLed: boolean;
    /** Everybody who is in it, and how many of them work here as what. */
    membersCount: number;
    activeHeads: number;
    activeMembers: number;
  }>(),
);

/** An employee stands once in a group, as its head or as a member. */
export const groupsMembers = declareRecord("groupsMembers", {
  groupId: link("group", { required: true }),
  userId: link("user", { required: true }),
  type: choice(groupMemberRoles, { required: true, default: "member" }),
});

export type Group = RecordOf<typeof group>;
