import { useEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { syncWithOpener, searchByName, sortByName, withoutExcluded, type SelectModalData } from "./choices.ts";

type Arrangement = { search: string; isDescending: boolean; isSearchedHere: boolean; isSortedHere: boolean };

/** Returns the displayed rows, filtered and sorted here unless the caller does it. */
export function useShownItems(data: SelectModalData, { search, isDescending, isSearchedHere, isSortedHere }: Arrangement) {
  const { selectedId, selectedIds, exclude, status } = data;
  const { language } = useTranslation("core").i18n;
  const isWaiting = status === "loading" || status === "unset";

  // Keeps the previous rows while the caller's search loads.
  const [list, keep] = useState(data.list);
  if (list !== data.list && (data.list.length || !isWaiting)) keep(data.list);

  const offered = useMemo(() => {
    const allowed = withoutExcluded({ list, exclude, selectedId, selectedIds });
    return isSortedHere ? sortByName(allowed, language, isDescending) : allowed;
  }, [list, exclude, selectedId, selectedIds, isSortedHere, language, isDescending]);
  const shown = useMemo(() => (isSearchedHere ? searchByName(offered, search) : offered), [offered, isSearchedHere, search]);

  // If the previous search had no results, there are no old rows to distinguish.
  const isAnswered = list === data.list && (list.length > 0 || !isWaiting);
  return {
    shown,
    isWaiting,
    /** Whether the rows match the current search. */
    isCurrent: isSearchedHere || (isAnswered && (data.search ?? search) === search),
    hasRecords: list.length > 0,
  };
}

/** Returns the user's selection, including ids that the caller adds while the dialog is open. */
export function useSelectedIds(selectedIds: string[]) {
  const [chosen, setChosen] = useState(selectedIds);
  const before = useRef(selectedIds);
  useEffect(() => {
    const held = before.current;
    before.current = selectedIds;
    setChosen((mine) => syncWithOpener(mine, held, selectedIds));
  }, [selectedIds]);
  return [chosen, setChosen] as const;
}
