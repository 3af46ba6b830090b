import { ArrowSortRegular } from "@fluentui/react-icons";
import { useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { shiftOf } from "#common/ordering.ts";
import { patchRecords } from "#core/records/recordsSlice.ts";
import { hasFilters } from "#core/requests/query.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import type { SortableListMove } from "../list/SortableList.tsx";
import type { ActionsMenuItem } from "../menu/types.ts";
import type { Section, SectionRecord } from "../section/section.ts";
import { orderTexts } from "../section/translationKeys.ts";

export type DictionaryEntry = SectionRecord & { note?: string | null; ordering?: number | null };
type List<T> = { list: T[]; search: string; filters: object; load: () => unknown };

/**
 * Sorting of a dictionary by drag and drop, with the highest `ordering` first. Only the moved record is sent; the service shifts the others
 * in the same way as the client.
 */
export function useManualOrder<T extends DictionaryEntry>(section: Section<T>, { list, search, filters, load }: List<T>) {
  const { namespace, record, permissions, hooks, isSortedManually = false } = section;
  const { t } = useTranslation(namespace);
  const dispatch = useAppDispatch();
  const { update } = hooks.useOperations();
  const canWrite = useCan()(permissions.write);
  const [isDragMode, setDragMode] = useState(false);
  const queueRef = useRef({ lastRequest: Promise.resolve() as Promise<unknown>, count: 0, needsReload: false });
  const isFiltered = hasFilters(filters);
  // A search or filter disables dragging, because hidden rows may be between the visible ones.
  const isDraggable = isDragMode && !search && !isFiltered;
  const sortedList = useMemo(
    () => (isSortedManually ? list.toSorted((a, b) => orderingOf(b) - orderingOf(a)) : list),
    [list, isSortedManually],
  );

  function move({ id, ordering }: SortableListMove) {
    const { first, last, by } = shiftOf(orderingOf(list.find((entry) => entry.id === id)), ordering);
    const shifted = list.filter((entry) => entry.id !== id && orderingOf(entry) >= first && orderingOf(entry) <= last);
    const moved = [{ id, ordering }, ...shifted.map((entry) => ({ id: entry.id, ordering: orderingOf(entry) + by }))];
    dispatch(patchRecords({ [record.kind]: Object.fromEntries(moved.map((entry) => [entry.id, entry])) }));
    void send(id, ordering);
  }
  /**
   * Sends moves one by one. If a further move was queued or one failed, reloads the list after the last move: responses undo the moves that
   * were made in the meantime, and a failed move shifts the positions of the following ones.
   */
  async function send(id: string, ordering: number) {
    const queue = queueRef.current;
    queue.needsReload ||= queue.count > 0;
    queue.count++;
    const request = queue.lastRequest.then(() => update(id, { ordering }));
    queue.lastRequest = request;
    const isSaved = await request;
    queue.needsReload ||= !isSaved;
    queue.count--;
    if (queue.count || !queue.needsReload) return;
    queue.needsReload = false;
    load();
  }

  const caption = isSortedManually ? t(orderTexts(section).drag) : "";
  const toggle: ActionsMenuItem = {
    type: "action",
    text: caption,
    tooltip: caption,
    icon: <ArrowSortRegular />,
    // a separate button from this window width, otherwise an entry of the menu
    separate: "md",
    show: canWrite && !isFiltered,
    isDisabled: !!search,
    animate: "pulse",
    isAnimate: isDraggable,
    action: () => setDragMode(!isDragMode),
  };
  return { isDraggable, listProps: { list: sortedList, isDraggable, onDragEnd: move }, tools: isSortedManually ? [toggle] : [] };
}

const orderingOf = (entry?: DictionaryEntry) => entry?.ordering ?? 0;
