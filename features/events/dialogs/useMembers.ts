import { useEffect } from "react";
import { usersEvent } from "#common/records/event.ts";
import { declareList } from "#core/entity/lists.ts";
import { useServerSupports } from "#core/requests/capabilities.ts";
import type { EventEntry } from "../store.ts";

export type Member = NonNullable<NonNullable<EventEntry["members"]>[number]["user"]>;

const useMemberPages = declareList({
  key: "events.members",
  record: usersEvent,
  relations: ["user"],
  requestRelations: [],
  path: (eventId) => ["events", eventId, "members"],
  paged: true,
});

const byFirstName = (one: Member, other: Member) => (one.firstName ?? "").localeCompare(other.firstName ?? "");

/** Returns the author and the invited people of an event. Loads them page by page, if the server supports this. */
export function useMembers(event: EventEntry | undefined) {
  const isPaged = useServerSupports("peopleLists");
  const { id = "", updatedAt } = event ?? {};
  // `background`: an error does not replace the page
  const { list, total, perPage, status, load, loadMore, changeRowsPerPage } = useMemberPages({ list: id, background: true });
  useEffect(() => {
    if (isPaged && id) void load();
  }, [isPaged, id, updatedAt, load]);
  const members = isPaged ? list : (event?.members ?? []);
  const author = members.find(({ role, user }) => role === "creator" && user)?.user ?? undefined;
  const guests = members.flatMap(({ role, user }) => (role !== "creator" && user ? [user] : [])).sort(byFirstName);
  // `remaining` is the number of people on the next pages
  if (isPaged) {
    const isLoaded = status === "success" || list.length > 0;
    return { author, guests, isLoaded, remaining: Math.max(0, total - list.length), isLoading: status === "loading", loadMore };
  }
  return {
    author,
    guests: guests.slice(0, perPage),
    isLoaded: !!event?.members,
    remaining: Math.max(0, guests.length - perPage),
    isLoading: false,
    loadMore: () => changeRowsPerPage(perPage * 2),
  };
}
