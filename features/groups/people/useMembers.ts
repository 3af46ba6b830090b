import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { GroupMemberRole } from "#common/records/group.ts";
import { useChooseUsers } from "#features/users/public.ts";
import { groups } from "../store.ts";
import { usePairs, type MemberPair } from "./store.ts";

/** Takes people into a group and out of it. Their list is saved whole, as it stands at that moment. */
export function useMembers() {
  const { update, load } = groups.hooks.useOperations();
  const { pairsOf } = usePairs();
  const choose = useChooseUsers();
  return useMemo(() => {
    async function save(id: Id, change: (pairs: MemberPair[]) => MemberPair[]) {
      const pairs = await pairsOf(id);
      // what was refused may not be any more as it is shown
      if (pairs) void ((await update(id, { members: change(pairs) })) ?? (await load(id)));
    }
    return {
      /** Lets somebody choose who comes, among all who are not there yet. */
      add: (id: Id, type: GroupMemberRole, dialogTitle?: string) =>
        choose({
          dialogTitle,
          outside: id,
          onSelect: (people) => void save(id, (pairs) => [...pairs, ...people.map((userId) => ({ userId, type }))]),
        }),
      remove: (id: Id, person: Id) => save(id, (pairs) => pairs.filter(({ userId }) => userId !== person)),
    };
  }, [update, load, pairsOf, choose]);
}
