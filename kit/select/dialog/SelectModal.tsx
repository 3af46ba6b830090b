/*
 * Connects the data of the current modal to the search bar, the rows and the end of the list.
 * `useShownItems` derives the displayed rows from the data, the search text and the order; the
 * list, the active row and "select all" work on that same array, so their indexes agree.
 * `selectItem` serves both row clicks and `useActiveRow`. With `multi` it changes local state,
 * which the modal's select button hands over later; otherwise it reports the id and closes at
 * once.
 */
import { useEffect, useId, useRef, useState, type ReactNode } from "react";
import { useCurrentModal } from "../../modal/CurrentModal.tsx";
import { useLatest } from "../useLatest.ts";
import * as selection from "./selection.ts";
import type { Selection, SelectModalData, SelectModalItem, SelectSort } from "./selection.ts";
import type { CreationPage } from "./NoRecords.tsx";
import { SelectEnd } from "./SelectEnd.tsx";
import { SelectHead } from "./SelectHead.tsx";
import { SelectList } from "./SelectList.tsx";
import { SelectLimit } from "./SelectLimit.tsx";
import type { SelectRowOptions } from "./SelectRow.tsx";
import { useActiveRow } from "./useActiveRow.ts";
import { useSelectedIds, useShownItems } from "./useShownItems.ts";

/** Callbacks of the dialog. */
export type SelectHandlers = {
  /**
   * Receives a single id when a row is chosen without `multi`, and the array of ids from the
   * select button.
   */
  onSelect?: (selection: Selection) => void;
  /** Closed without a selection. */
  onClose?: () => void;
};

export type SelectModalProps = SelectHandlers &
  SelectRowOptions & {
    /** Lets the caller search. Without it, the dialog filters the list. */
    onSearch?: (text: string) => void;
    onClear?: () => void;
    /** Lets the caller sort. Receives the current order, which the caller reverses. */
    onSort?: (sort?: SelectSort) => void;
    onLoadMore?: () => void;
    /** Reloads the list after an error. */
    onReload?: () => void;
    disableSortButton?: boolean;
    disableFilterButton?: boolean;
    renderFilterList?: ReactNode;
    /** Shown if there are no records at all. */
    creationPage?: CreationPage;
    /** Disables rows. */
    disabled?: boolean | ((item: SelectModalItem) => boolean);
  };

/**
 * One shared array, because a literal as the default would be a new array on every render.
 */
const none: string[] = [];

/** Connects the modal's buttons to the selection. The modal keeps its initial handlers, so these read the latest values from a ref. */
function useButtonActions(values: SelectHandlers & { selected: string[] }) {
  const { actions: setActions, close } = useCurrentModal();
  const latest = useLatest(values);
  // Changes of the selection do not register the buttons again, since the ref is read when a
  // button is pressed.
  useEffect(() => {
    const select = () => latest.current.onSelect?.(latest.current.selected);
    const leave = () => latest.current.onClose?.();
    setActions({ select: [select, close], close: [leave, close] }, { rewrite: true });
  }, [setActions, latest, close]);
}

/** Body of the dialog that selects records from a list of any length. */
export function SelectModal(props: SelectModalProps) {
  const { onSelect, onClose, onSearch, onClear, onSort, onLoadMore, onReload, disabled = false, isNote = true } = props;
  const { disableSortButton = false, disableFilterButton = true, renderFilterList, itemsSecondaryAction, creationPage } = props;
  const { data, close } = useCurrentModal<SelectModalData>();
  const { multi = false, selectedId, selectedIds = none, status, showSelectAll = false } = data;
  // The caller's text is just the initial value. Later changes of `data.search` do not overwrite
  // what the user has typed.
  const [search, setSearch] = useState(data.search ?? "");
  // Used if the dialog sorts by itself. With `onSort`, the direction comes from `data.sort`.
  const [isDescending, setDescending] = useState(false);
  const [selected, setSelected] = useSelectedIds(selectedIds);
  // The scrolling element. The filter menu takes its height limit from it, and `useActiveRow`
  // receives it too.
  const box = useRef<HTMLDivElement>(null);
  // Base of all ids here: the listbox has this id, and the row at index 3 has it with "-3" added.
  // `aria-activedescendant` must be built the same way as the ids in SelectList.
  const id = useId();
  const searchId = `${id}-search`;
  useButtonActions({ selected, onSelect, onClose });

  // Decided separately, so a caller can search on its own while the dialog still sorts, or the
  // reverse.
  const [searchesLocally, sortsLocally] = [!onSearch, !onSort];
  const { shown, isWaiting, isCurrent, hasRecords } = useShownItems(data, { search, isDescending, searchesLocally, sortsLocally });

  // A limit of 0 differs from no limit: it disables all unselected rows, while undefined disables
  // none. The counter is hidden in both cases.
  const limit = multi ? selection.limitOf(data) : undefined;
  const isFull = limit !== undefined && selected.length >= limit;
  // At the limit, selected rows stay enabled so that one can be deselected to make room. The
  // caller's `disabled` still applies to them.
  const isDisabled = (item: SelectModalItem) =>
    (isFull && !selected.includes(item.id)) || (typeof disabled === "function" ? disabled(item) : disabled);

  function selectItem(item: SelectModalItem) {
    // Needed although disabled rows look different, because the list reports clicks on them as
    // well.
    if (isDisabled(item)) return;
    if (multi) return setSelected(selection.toggle(selected, item.id));
    onSelect?.(item.id);
    close();
  }
  const { activeIndex, setActive, onKeyDown } = useActiveRow({ box, list: shown, initialId: selectedId, search, isCurrent, selectItem });

  /** Returns the focus to the search field after loading, except on phones, where the keyboard would cover the rows. */
  function withSearchFocus(load?: () => void) {
    // Stays undefined without a handler, so that SelectEnd can tell that the action is not
    // available.
    if (!load) return undefined;
    return () => {
      load();
      const isTouchDevice = matchMedia("(pointer: coarse)").matches;
      if (!isTouchDevice) document.getElementById(searchId)?.focus();
    };
  }

  // With `onSort`, the button changes its look once the caller has put the reversed order into the
  // data. Otherwise the local state is flipped directly.
  const order = onSort
    ? { isDescending: data.sort?.orderDir === "desc", reverse: () => onSort(data.sort) }
    : { isDescending, reverse: () => setDescending(!isDescending) };
  const hasAll = selection.isAllSelected(selected, shown.length, limit);
  function toggleAll() {
    // Replaces the selection instead of adding to it. With 5 rows and a limit of 2, the first two
    // are selected; without a limit, `slice` keeps all. No rows leave the selection as it is,
    // since `hasAll` is also true for 0 of 0.
    if (shown.length > 0) setSelected(hasAll ? [] : shown.map((item) => item.id).slice(0, limit));
  }
  // In this state the spinner in the search field is left out, so that loading is not indicated
  // twice.
  const showsSkeleton = isWaiting && shown.length === 0;
  return (
    <>
      <SelectHead
        search={{
          search,
          // The text is stored even if the caller searches, because the field displays this state
          // and would otherwise not show the typing.
          onChange(text) {
            setSearch(text);
            onSearch?.(text);
          },
          onClear() {
            setSearch("");
            onClear?.();
          },
          inputProps: {
            id: searchId,
            autoFocus: true,
            role: "combobox",
            "aria-expanded": true,
            "aria-controls": id,
            "aria-activedescendant": activeIndex < 0 ? undefined : `${id}-${activeIndex}`,
          },
        }}
        isSearching={!isCurrent && !showsSkeleton}
        onKeyDown={onKeyDown}
        all={multi && showSelectAll ? { isSelected: hasAll, toggle: toggleAll } : undefined}
        order={disableSortButton ? undefined : order}
        filter={!disableFilterButton && renderFilterList}
        list={box}
      />
      <div ref={box} className="flex min-h-0 flex-1 flex-col overflow-auto px-2 py-1">
        <SelectList
          {...{ id, multi, activeIndex, isDisabled, itemsSecondaryAction, isNote }}
          selected={multi ? selected : selectedId}
          list={shown}
          onSelect={selectItem}
          onHover={setActive}
        />
        <SelectEnd
          {...{ status, isWaiting, creationPage }}
          onLoadMore={withSearchFocus(onLoadMore)}
          onReload={withSearchFocus(onReload)}
          count={shown.length}
          hasNoRecords={!search && !hasRecords}
          hasMore={!!data.loadMore && data.list.length > 0}
        />
      </div>
      {!!limit && <SelectLimit total={limit} remain={Math.max(0, limit - selected.length)} />}
    </>
  );
}
