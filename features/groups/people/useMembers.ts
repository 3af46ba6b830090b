import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { GroupMemberRole } from "#common/records/group.ts";
import { useChooseUsers } from "#features/users/public.ts";
import { groups } from "../store.ts";

/** Takes people into a group and out of it. */
export function useMembers() {
  const { update, load } = groups.hooks.useOperations();
  const choose = useChooseUsers();
  return useMemo(() => {
    async function save(id: Id, members: object) {
      // what was refused may not be any more as it is shown
      if (!(await update(id, { members }))) await load(id);
    }
    return {
      /** Lets somebody choose who comes, among all who are not there yet. */
      add: (id: Id, type: GroupMemberRole, dialogTitle?: string) =>
        choose({
          dialogTitle,
          outside: id,
          onSelect: (people) => void save(id, { add: people.map((userId) => ({ userId, type })) }),
        }),
      remove: (id: Id, person: Id) => save(id, { remove: [person] }),
    };
  }, [update, load, choose]);
}
