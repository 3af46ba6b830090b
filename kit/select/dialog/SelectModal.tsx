import { Info16Regular } from "@fluentui/react-icons";
import { useEffect, useId, useMemo, useRef, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "../../feedback/ClampedTooltip.tsx";
import { useCurrentModal } from "../../modal/CurrentModal.tsx";
import * as choices from "./choices.ts";
import type { Choice, SelectModalData, SelectModalItem, SelectSort } from "./choices.ts";
import { SelectEnd } from "./SelectEnd.tsx";
import { SelectHead } from "./SelectHead.tsx";
import { SelectList } from "./SelectList.tsx";
import type { SelectRowOptions } from "./SelectRow.tsx";
import { useLatest } from "../useLatest.ts";
import { useActiveRow } from "./useActiveRow.ts";

/** What the dialog tells its opener. */
export type SelectHandlers = {
  onSelect?: (choice: Choice) => void;
  /** The dialog was closed without a choice. */
  onClose?: () => void;
};

export type SelectModalProps = SelectHandlers &
  SelectRowOptions & {
    /** Whoever hears of the search text searches; without it the dialog does. */
    onSearch?: (text: string) => void;
    onClear?: () => void;
    /** The same with the order. */
    onSort?: (sort?: SelectSort) => void;
    onLoadMore?: () => void;
    /** Loads the list again after a failure. */
    onReload?: () => void;
    disableSortButton?: boolean;
    disableFilterButton?: boolean;
    renderFilterList?: ReactNode;
    /** Rows that cannot be pressed. */
    disabled?: boolean | ((item: SelectModalItem) => boolean);
  };

const none: string[] = [];

/** The body of the dialog in which records are chosen from a list of any length. */
export function SelectModal(props: SelectModalProps) {
  const { onSelect, onClose, onSearch, onClear, onSort, onLoadMore, onReload, disabled = false, isNote = true } = props;
  const { disableSortButton = false, disableFilterButton = true, renderFilterList, itemsSecondaryAction } = props;
  const { data, actions, close } = useCurrentModal<SelectModalData>();
  const { multi = false, selectedId, selectedIds = none, status, showSelectAll = false } = data;
  const { i18n } = useTranslation("core");
  const [search, setSearch] = useState(data.search ?? "");
  const [isDescending, setDescending] = useState(false);
  const [chosen, setChosen] = useChosenIds(selectedIds);
  const box = useRef<HTMLDivElement>(null);
  const id = useId();

  // an opener that searches empties its list until the answer comes; so long the old rows stay
  const isWaiting = status === "loading" || status === "unset";
  const [list, keep] = useState(data.list);
  if (list !== data.list && (data.list.length || !isWaiting)) keep(data.list);
  const [isSearchedHere, isSortedHere] = [!onSearch, !onSort];
  const offered = useMemo(() => {
    const allowed = choices.withoutExcluded({ ...data, list });
    return isSortedHere ? choices.sortByName(allowed, i18n.language, isDescending) : allowed;
  }, [list, data.exclude, selectedId, selectedIds, isSortedHere, i18n.language, isDescending]);
  const shown = useMemo(() => (isSearchedHere ? choices.searchByName(offered, search) : offered), [offered, isSearchedHere, search]);

  const limit = multi ? choices.limitOf(data) : undefined;
  const isFull = limit !== undefined && chosen.length >= limit;
  const isDisabled = (item: SelectModalItem) =>
    (isFull && !chosen.includes(item.id)) || (typeof disabled === "function" ? disabled(item) : disabled);

  // the window's buttons are told once, and find the newest choice here
  const latest = useLatest({ chosen, onSelect, onClose });
  useEffect(() => {
    const select = () => latest.current.onSelect?.(latest.current.chosen);
    const leave = () => latest.current.onClose?.();
    actions({ select: [select, close], close: [leave, close] }, { rewrite: true });
  }, []);

  function choose(item: SelectModalItem) {
    if (isDisabled(item)) return;
    if (multi) return setChosen(choices.toggle(chosen, item.id));
    onSelect?.(item.id);
    close();
  }
  const isCurrent = isSearchedHere || (list === data.list && (data.search ?? search) === search);
  const { activeIndex, setActive, onKeyDown } = useActiveRow({ box, list: shown, first: selectedId, search, isCurrent, choose });

  const order = onSort
    ? { isDescending: data.sort?.orderDir === "desc", turn: () => onSort(data.sort) }
    : { isDescending, turn: () => setDescending(!isDescending) };
  const hasAll = choices.holdsAll(chosen, shown.length, limit);
  const toggleAll = () => shown.length && setChosen(hasAll ? [] : shown.map((item) => item.id).slice(0, limit));
  return (
    <>
      <SelectHead
        search={{
          search,
          onChange(text) {
            setSearch(text);
            onSearch?.(text);
          },
          onClear() {
            setSearch("");
            onClear?.();
          },
          inputProps: {
            autoFocus: true,
            role: "combobox",
            "aria-expanded": true,
            "aria-controls": id,
            "aria-activedescendant": activeIndex < 0 ? undefined : `${id}-${activeIndex}`,
          },
        }}
        isSearching={!isCurrent}
        onKeyDown={onKeyDown}
        all={multi && showSelectAll ? { isChosen: hasAll, toggle: toggleAll } : undefined}
        order={disableSortButton ? undefined : order}
        filter={!disableFilterButton && renderFilterList}
        list={box}
      />
      <div ref={box} className="flex min-h-0 flex-1 flex-col overflow-auto px-2 py-1">
        <SelectList
          {...{ id, multi, activeIndex, isDisabled, itemsSecondaryAction, isNote }}
          chosen={multi ? chosen : selectedId}
          list={shown}
          onChoose={choose}
          onPoint={setActive}
        />
        <SelectEnd
          {...{ status, isWaiting, onLoadMore, onReload }}
          count={shown.length}
          isWhole={!search && !list.length}
          hasMore={!!data.loadMore && data.list.length > 0}
        />
      </div>
      {!!limit && <Limit total={limit} remain={Math.max(0, limit - chosen.length)} />}
    </>
  );
}

/** How much may still be chosen: beside the window's buttons, on a phone above them. */
function Limit({ total, remain }: { total: number; remain: number }) {
  const { t } = useTranslation("core");
  return (
    <div className="flex items-center gap-1.5 text-muted max-md:px-5 max-md:py-2 md:absolute md:bottom-3 md:left-5 md:h-8">
      <output>{remain}</output>
      <ClampedTooltip title={t("core:modals.selectModal.tooltip.info", { total, remain })}>
        <Info16Regular />
      </ClampedTooltip>
    </div>
  );
}

/** The choice belongs to the user; only what the opener adds while the dialog is open joins it. */
function useChosenIds(selectedIds: string[]) {
  const [chosen, setChosen] = useState(selectedIds);
  const before = useRef(selectedIds);
  useEffect(() => {
    const held = before.current;
    before.current = selectedIds;
    setChosen((mine) => choices.followOpener(mine, held, selectedIds));
  }, [selectedIds]);
  return [chosen, setChosen] as const;
}
