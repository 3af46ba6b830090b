import { useEffect } from "react";
import type { Id } from "#common/api.ts";
import { groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import { declareList } from "#core/entity/lists.ts";
import { get } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { groups } from "../store.ts";

export type MemberPair = { userId: Id; type: GroupMemberRole };

const tell = groups.store.item.actions.touchResponse;

/** What those who are in a group as this or that are called together. */
export const places = { head: "heads", member: "members" } as const;

const usePlace = declareList({
  key: "groups.people",
  // "<id>/heads"
  path: (place) => ["groups", ...place.split("/")],
  record: groupsMembers,
  relations: ["user"],
  paged: true,
  grows: true,
  initial: { orderBy: "created_at", orderDir: "asc" },
  fail: (dispatch, data) => void dispatch(tell({ type: "error", data })),
});

const works = ["active", "invited"];

/** Who works here and is in a group as this or that: the first ones, and as many more as somebody asks for. They load once the group is known. */
export function usePeople(group: Id, type: GroupMemberRole, changedAt?: string) {
  const found = usePlace({ list: `${group}/${places[type]}`, background: true });
  const { page, perPage, total, status, load, changePage, changeRowsPerPage } = found;
  function reload() {
    // whoever has asked for more keeps them
    changeRowsPerPage(perPage * (page + 1));
    return load();
  }
  // a group changes with its people
  useEffect(() => {
    if (changedAt) void reload();
  }, [group, changedAt]);
  return {
    list: found.list.flatMap(({ user, ...member }) => (user && works.includes(user.status) ? { ...member, user, name: user.name } : [])),
    total,
    status,
    reload,
    hasMore: found.ids.length > 0 && found.ids.length < total,
    loadMore() {
      changePage(page + 1);
      void load();
    },
  };
}

/** Everybody in a group, as a change sends them. */
export const { useRequests: usePairs } = declareRequests(
  "groups.pairs",
  { pairsOf: async (id: Id) => (await get<MemberPair[]>(["groups", id, "pairs"])).result },
  { tell },
);
