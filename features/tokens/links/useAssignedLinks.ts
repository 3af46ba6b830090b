import { useEffect, useMemo, useRef } from "react";
import type { Id } from "#common/api.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { useServerSupports } from "#core/requests/capabilities.ts";
import { noop, type RequestStatus } from "#core/requests/errors.ts";
import { useSelectedUsers } from "#features/users/public.ts";
import type { PagedList } from "#kit/list/ListPage.tsx";
import { useSortedLinks } from "./linkTable.tsx";
import { holderOf, type AssignedLink, type Links } from "./linkTypes.ts";

/** The survey or test that links open. */
export type LinkedRecord = {
  item: { name: string; tokens?: AssignedLink[] | null } | null;
  status: RequestStatus;
  load: () => unknown;
};

export const nameOfHolder = (link: AssignedLink) => holderOf(link)?.name ?? "";

/** Minimum time between reloads in milliseconds, since many people may answer at once. */
const reloadDelay = 1000;

/** Returns the personal links of a survey or test in pages. */
function usePagedLinks({ useAssigned, event }: Links, id: Id, isEnabled: boolean): PagedList<AssignedLink> {
  const assigned = useAssigned({ list: id, autoload: isEnabled });
  const { load } = assigned;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // cancels a scheduled reload when the user leaves the page or opens that of another survey or test
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      timer.current = undefined;
    },
    [load],
  );
  function scheduleReload() {
    timer.current ??= setTimeout(() => {
      timer.current = undefined;
      void load();
    }, reloadDelay);
  }
  useServerEvents({ [event]: (data) => isEnabled && eventRecordId(data) === id && scheduleReload() });
  return assigned;
}

const noLinks: AssignedLink[] = [];

/** Returns the personal links that were loaded with their survey or test, on a single page. */
function useLoadedLinks({ type }: Links, { item, status, load }: LinkedRecord, isEnabled: boolean): PagedList<AssignedLink> {
  const tokens = (isEnabled && item?.tokens) || noLinks;
  const personal = useMemo(() => tokens.filter((link) => link.type === type), [tokens, type]);
  const { list, sorting } = useSortedLinks(personal, nameOfHolder);
  // Some servers send the links without their holders. The record contains them as soon as they are loaded.
  useSelectedUsers(personal.flatMap(({ user, userId }) => (userId && !user ? userId : [])));
  return {
    list,
    total: list.length,
    status,
    load,
    orderBy: sorting.active,
    orderDir: sorting.direction,
    updateOrder: ({ field }) => sorting.onSort(field),
    page: 0,
    perPage: list.length,
    search: "",
    filters: {},
    updateSearch: noop,
    changePage: noop,
    changeRowsPerPage: noop,
  };
}

/** Returns the personal links of a survey or test. `isPaged` is false if the server sends all of them with the record. */
export function useAssignedLinks(of: Links, id: Id, record: LinkedRecord) {
  const isPaged = useServerSupports("linkLists");
  const paged = usePagedLinks(of, id, isPaged);
  const loaded = useLoadedLinks(of, record, !isPaged);
  return { links: isPaged ? paged : loaded, isPaged };
}
