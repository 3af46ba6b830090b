import { useEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { addCallerIds, searchByName, sortByName, withoutExcluded, type SelectModalData } from "./selection.ts";

type DisplayOptions = { search: string; isDescending: boolean; searchesLocally: boolean; sortsLocally: boolean };

/** Returns the displayed rows, filtered and sorted here unless the caller does it. */
export function useShownItems(data: SelectModalData, { search, isDescending, searchesLocally, sortsLocally }: DisplayOptions) {
  const { selectedId, selectedIds, exclude, status } = data;
  const { language } = useTranslation("core").i18n;
  const isWaiting = status === "loading" || status === "unset";

  // Keeps the previous rows while the caller's search loads.
  const [list, setList] = useState(data.list);
  if (list !== data.list && (data.list.length || !isWaiting)) setList(data.list);

  const available = useMemo(() => {
    const allowed = withoutExcluded({ list, exclude, selectedId, selectedIds });
    return sortsLocally ? sortByName(allowed, language, isDescending ? "desc" : "asc") : allowed;
  }, [list, exclude, selectedId, selectedIds, sortsLocally, language, isDescending]);
  const shown = useMemo(() => (searchesLocally ? searchByName(available, search) : available), [available, searchesLocally, search]);

  // While the caller loads the results of a search, `list` contains the previous rows, or is empty if there were none.
  const isLoadingResults = list !== data.list || (list.length === 0 && isWaiting);
  const hasCallerSearched = data.search === undefined || data.search === search;
  return {
    shown,
    isWaiting,
    /** Whether the rows match the current search. */
    isCurrent: searchesLocally || (hasCallerSearched && !isLoadingResults),
    hasRecords: list.length > 0,
  };
}

/** Returns the user's selection, including ids that the caller adds while the dialog is open. */
export function useSelectedIds(selectedIds: string[]) {
  const [selected, setSelected] = useState(selectedIds);
  const before = useRef(selectedIds);
  useEffect(() => {
    const previous = before.current;
    before.current = selectedIds;
    setSelected((current) => addCallerIds(current, previous, selectedIds));
  }, [selectedIds]);
  return [selected, setSelected] as const;
}
