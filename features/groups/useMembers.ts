import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { GroupMemberRole } from "#common/records/group.ts";
import { toGroupMemberPairs, type MemberPair } from "./members.ts";
import { groups } from "./store.ts";

/** Takes people into a group and out of it. The list is saved whole, as the group was last seen. */
export function useMembers() {
  const { get, update, load } = groups.hooks.useOperations();
  return useMemo(() => {
    /** What was refused may not be any more as it is shown. */
    const save = async (id: Id, members: MemberPair[]) => void ((await update(id, { members })) ?? (await load(id)));
    return {
      /** Lists of groups come without them; nothing where they cannot be loaded. */
      peopleOf: async (id: Id) => (await load(id)) && get(id)?.members,
      async add(id: Id, people: Id[], type: GroupMemberRole) {
        const members = get(id)?.members;
        if (members && people.length > 0) await save(id, toGroupMemberPairs(members, people, type));
      },
      async remove(id: Id, memberId: Id) {
        const members = get(id)?.members;
        if (members?.length) await save(id, toGroupMemberPairs(members.filter((member) => member.id !== memberId)));
      },
    };
  }, [get, update, load]);
}
