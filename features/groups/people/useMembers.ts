/*
 * Changes who is in a group by sending only the difference, never the whole list, through the
 * group's own `update`. The pages, the row menus and the group's commands share these two
 * functions.
 */
import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { GroupMemberRole } from "#common/records/group.ts";
import { serverSupports } from "#core/requests/capabilities.ts";
import { useSelectUsers } from "#features/users/public.ts";
import { groups } from "../store.ts";

/** Adds and removes members of a group. */
export function useMembers() {
  const { get, update } = groups.hooks.useOperations();
  const selectUsers = useSelectUsers();
  // Keeps the same object between renders while its inputs are the same, which the memo in
  // `useGroupCommands` relies on.
  return useMemo(
    () => ({
      /** Opens a dialog that selects new members, without offering current ones. */
      add: (id: Id, type: GroupMemberRole, dialogTitle?: string) =>
        selectUsers({
          dialogTitle,
          outside: serverSupports("peopleLists") ? id : undefined,
          exclude: get(id)?.members?.flatMap(({ user }) => user?.id ?? []),
          // All people selected at once get the same role: "a" and "b" as heads become two entries
          // with the type "head".
          onSelect: (people) => void update(id, { members: { add: people.map((userId) => ({ userId, type })) } }),
        }),
      // A user id is enough, the role isn't sent. Unlike `add`, this returns the result of
      // `update` to the caller.
      remove: (id: Id, person: Id) => update(id, { members: { remove: [person] } }),
    }),
    [get, update, selectUsers],
  );
}
