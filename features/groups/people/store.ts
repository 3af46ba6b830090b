import { useEffect } from "react";
import type { Id } from "#common/api.ts";
import { groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import { declareList } from "#core/entity/lists.ts";
import { useServerSupports } from "#core/requests/capabilities.ts";
import { groups } from "../store.ts";
import { currentPeopleOf } from "./peopleOf.ts";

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

/** Returns the current employees with a role in a group. Loads them page by page, once the group is loaded, if the server supports this. */
export function usePeople(groupId: Id, type: GroupMemberRole) {
  const isPaged = useServerSupports("peopleLists");
  const group = groups.hooks.useItemById(groupId);
  const changedAt = group.item?.updatedAt;
  // `background`: an error does not replace the page
  const { list, load, ...listState } = useGroupPeople({ list: `${groupId}/${listsByRole[type]}`, background: true });
  // adding or removing people also changes the group, so its timestamp tells when to reload them
  useEffect(() => {
    if (isPaged && changedAt) void load();
  }, [isPaged, groupId, changedAt, load]);
  if (isPaged) return { ...listState, list: currentPeopleOf(list, type), reload: load };
  const members = group.item?.members;
  const people = currentPeopleOf(members, type);
  // a new group has not been requested yet
  const status = members && group.status === "unset" ? "success" : group.status;
  return { ...listState, list: people, total: people.length, status, reload: () => group.load() };
}
