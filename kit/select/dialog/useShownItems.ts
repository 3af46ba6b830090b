import { useEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { syncWithOpener, searchByName, sortByName, withoutExcluded, type SelectModalData } from "./choices.ts";

type Arrangement = { search: string; isDescending: boolean; isSearchedHere: boolean; isSortedHere: boolean };

/** The rows of the dialog: what its opener offers, found and ordered here unless that is done elsewhere. */
export function useShownItems(data: SelectModalData, { search, isDescending, isSearchedHere, isSortedHere }: Arrangement) {
  const { selectedId, selectedIds, exclude, status } = data;
  const { language } = useTranslation("core").i18n;
  const isWaiting = status === "loading" || status === "unset";

  // an opener that searches empties its list until the answer comes; so long the old rows stay
  const [list, keep] = useState(data.list);
  if (list !== data.list && (data.list.length || !isWaiting)) keep(data.list);

  const offered = useMemo(() => {
    const allowed = withoutExcluded({ list, exclude, selectedId, selectedIds });
    return isSortedHere ? sortByName(allowed, language, isDescending) : allowed;
  }, [list, exclude, selectedId, selectedIds, isSortedHere, language, isDescending]);
  const shown = useMemo(() => (isSearchedHere ? searchByName(offered, search) : offered), [offered, isSearchedHere, search]);

  // where nothing fitted the earlier text, there are no old rows to tell from the new ones
  const isAnswered = list === data.list && (list.length > 0 || !isWaiting);
  return {
    shown,
    isWaiting,
    /** The rows are what the search text asks for, and not still those of an earlier one. */
    isCurrent: isSearchedHere || (isAnswered && (data.search ?? search) === search),
    hasRecords: list.length > 0,
  };
}

/** The choice belongs to the user; only what the opener adds while the dialog is open joins it. */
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
