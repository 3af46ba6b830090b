import { useEffect } from "react";
import type { Id } from "#common/api.ts";
import { groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import { isCurrentEmployee } from "#common/records/user.ts";
import { declareList } from "#core/entity/lists.ts";
import { groups } from "../store.ts";

const touchResponse = groups.store.item.actions.touchResponse;

/** List names by role. */
export const listsByRole = { head: "heads", member: "members" } as const;

const useGroupPeople = declareList({
  key: "groups.people",
  // a list is identified by the group and the role: "<group id>/heads"
  path: (list) => ["groups", ...list.split("/")],
  record: groupsMembers,
  relations: ["user"],
  paged: true,
  initial: { orderBy: "created_at", orderDir: "asc" },
  onError: (dispatch, data) => void dispatch(touchResponse({ type: "error", data })),
});

/** Loads current employees with a role in a group, page by page, once the group is loaded. */
export function usePeople(group: Id, type: GroupMemberRole, changedAt?: string) {
  // `background`: an error does not replace the page
  const { list, load, ...listState } = useGroupPeople({ list: `${group}/${listsByRole[type]}`, background: true });
  // adding or removing people also changes the group, so its timestamp tells when to reload them
  useEffect(() => {
    if (changedAt) void load();
  }, [group, changedAt, load]);
  return {
    ...listState,
    list: list.flatMap(({ user, ...member }) => (user && isCurrentEmployee(user.status) ? { ...member, user, name: user.name } : [])),
    reload: load,
  };
}
