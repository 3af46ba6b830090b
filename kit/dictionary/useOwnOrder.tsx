import { ArrowSortRegular } from "@fluentui/react-icons";
import { useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { shiftOf } from "#common/ordering.ts";
import { patchRecords } from "#core/records/recordsSlice.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import type { SortableListMove } from "../list/SortableList.tsx";
import type { ActionsMenuItem } from "../menu/types.ts";
import type { Section, SectionRecord } from "../section/section.ts";
import { orderTexts } from "../section/words.ts";

export type DictionaryEntry = SectionRecord & { note?: string | null; ordering?: number | null };
type List<T> = { list: T[]; search: string; filters: object; load: () => unknown };

/**
 * Sorting of a dictionary by drag and drop, with the highest `ordering` first. Only the moved record is sent; the service shifts the others
 * in the same way as the client.
 */
export function useOwnOrder<T extends DictionaryEntry>(section: Section<T>, { list, search, filters, load }: List<T>) {
  const { words, record, permissions, hooks, isDragged = false } = section;
  const { t } = useTranslation(words);
  const dispatch = useAppDispatch();
  const { update } = hooks.useOperations();
  const canWrite = useCan()(permissions.write);
  const [isDragging, setDragging] = useState(false);
  const sending = useRef({ last: Promise.resolve() as Promise<unknown>, count: 0, isDoubted: false });
  // hidden rows may lie between the visible ones
  const isFiltered = Object.keys(filters).length > 0;
  const isNarrowed = !!search || isFiltered;
  const rows = useMemo(() => (isDragged ? list.toSorted((a, b) => placeOf(b) - placeOf(a)) : list), [list, isDragged]);

  function move({ id, ordering }: SortableListMove) {
    const { first, last, by } = shiftOf(placeOf(list.find((entry) => entry.id === id)), ordering);
    const shifted = list.filter((entry) => entry.id !== id && placeOf(entry) >= first && placeOf(entry) <= last);
    const places = [{ id, ordering }, ...shifted.map((entry) => ({ id: entry.id, ordering: placeOf(entry) + by }))];
    dispatch(patchRecords({ [record.kind]: Object.fromEntries(places.map((place) => [place.id, place])) }));
    void send(id, ordering);
  }
  /**
   * Sends moves one by one. A response does not include later moves, and after an error the positions of the following ones would be wrong:
   * the list is then reloaded after the last move.
   */
  async function send(id: string, ordering: number) {
    const line = sending.current;
    line.isDoubted ||= line.count > 0;
    line.count++;
    const sent = line.last.then(() => update(id, { ordering }));
    line.last = sent;
    line.isDoubted ||= !(await sent);
    line.count--;
    if (line.count || !line.isDoubted) return;
    line.isDoubted = false;
    load();
  }

  const caption = isDragged ? t(orderTexts(section).drag) : "";
  const toggle: ActionsMenuItem = {
    type: "action",
    text: caption,
    tooltip: caption,
    icon: <ArrowSortRegular />,
    separate: "md",
    show: canWrite && !isFiltered,
    isDisabled: isNarrowed,
    animate: "pulse",
    isAnimate: isDragging && !isNarrowed,
    action: () => setDragging((was) => !was),
  };
  const isDraggable = isDragging && !isNarrowed;
  return { isDraggable, rows: { list: rows, isDraggable, onDragEnd: move }, tools: isDragged ? [toggle] : [] };
}

const placeOf = (entry?: DictionaryEntry) => entry?.ordering ?? 0;
