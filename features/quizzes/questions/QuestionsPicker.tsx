/*
 * Renders the body of a dialog in which one or several questions are chosen: collections on one
 * side, and on the other a search field, a sort button and the matching rows. Collection, search,
 * order and page all act on one list from the store, while the chosen ids stay in local state.
 * With `multi`, clicks only change that local state, and the dialog's select action passes it to
 * `onSelect`; otherwise a click reports the id and closes the dialog at once. Mounting resets the
 * search and the page, and unmounting clears the search again.
 */
import { TextSortAscending20Regular, TextSortDescending20Regular } from "@fluentui/react-icons";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { ListSkeletonRows } from "#kit/list/ListSkeletonRows.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { toggle } from "#kit/select/dialog/selection.ts";
import { TickBox } from "#kit/select/TickBox.tsx";
import { useLatest } from "#kit/select/useLatest.ts";
import { TreeRowName } from "#kit/tree/TreeRow.tsx";
import { CollectionsBrowser } from "../collections/CollectionsBrowser.tsx";
import { questions } from "../store.ts";

type QuestionsPickerProps = {
  /** Ids of the selected questions. */
  value: Id[];
  /** Whether several questions can be selected. Otherwise, a click on a question selects it and closes the dialog. */
  multi?: boolean;
  /** Ids of questions to exclude. */
  exclude?: Id[];
  /**
   * Receives the whole selection, not just the newly added ids: `value` with the changes made in
   * the dialog, or an array of exactly one id without `multi`.
   */
  onSelect: (ids: Id[]) => void;
};

const texts = "quizzes.questions:components.picker";

/** Selects questions from the question bank by collection and name. Shares its list state with the questions page. */
export function QuestionsPicker({ value, multi = false, exclude = [], onSelect }: QuestionsPickerProps) {
  const { t } = useTranslation("quizzes.questions");
  const { actions: setActions, close } = useCurrentModal();
  // in the background, so that an error does not replace the page below the dialog
  const records = questions.hooks.useList({ autoload: true, background: true });
  const { list, status, search, updateSearch, filters, updateFilters, orderBy, orderDir, updateOrder, changePage, load } = records;
  const collectionId = (filters.collectionId as Id | null | undefined) ?? null;
  // `value` only seeds the state on the first render, so a later change of the prop does not alter
  // an open selection.
  const [selection, setSelection] = useState(value);
  // The select action is registered once on mount; without this ref it would keep passing the
  // selection and the callback of the first render.
  const latest = useLatest({ selection, onSelect });

  useMountEffect(() => {
    updateSearch("");
    // the questions page may have left the shared list on another page, and the dialog has no paging
    changePage(0);
    function select() {
      latest.current.onSelect(latest.current.selection);
      // the next selection starts without a collection; after a cancellation, it starts with the same one
      updateFilters({ collectionId: null });
    }
    // Without `multi` no select action is registered, because the click itself reports and closes.
    if (multi) setActions({ select: [select, close] }, { rewrite: true });
    return () => updateSearch("");
  });

  function selectQuestion(id: Id) {
    if (multi) return setSelection(toggle(selection, id));
    onSelect([id]);
    close();
  }
  // Exclusion works on the loaded rows: of three loaded questions with one excluded, two are
  // shown. Selected ids that the search or collection hides stay in `selection` and still count in
  // the footer.
  const available = list.filter(({ id }) => !exclude.includes(id));
  function rows() {
    if (available.length > 0)
      return (
        <ul>
          {available.map(({ id, name }) => {
            const isSelected = selection.includes(id);
            return (
              <li
                key={id}
                className={`relative flex h-9 items-center gap-2 rounded-md px-2 hover:bg-hover max-sm:h-11 ${isSelected ? "font-semibold text-ink" : "text-text"}`}
              >
                <TreeRowName isCurrent={isSelected} onSelect={() => selectQuestion(id)}>
                  {name}
                </TreeRowName>
                {multi && <TickBox isOn={isSelected} />}
              </li>
            );
          })}
        </ul>
      );
    // Loaded rows win over the status, so skeletons appear only while nothing can be listed and
    // loading has neither succeeded nor failed.
    if (status !== "success" && status !== "error") return <ListSkeletonRows />;
    return <EmptyList isFiltered={!!search || !!collectionId} isFailed={status === "error"} onReload={() => void load()} />;
  }
  // An order by another field counts as not descending and shows the ascending icon.
  const isDescending = orderBy === "name" && orderDir === "desc";
  const Sort = isDescending ? TextSortDescending20Regular : TextSortAscending20Regular;
  return (
    <div className="flex min-h-0 flex-1 border-t border-line-raised max-sm:flex-col">
      <div className="flex min-h-0 flex-none flex-col border-line-raised max-sm:h-2/5 max-sm:border-b sm:w-64 sm:border-r">
        <CollectionsBrowser
          hasNoneOption
          placeholder={t(`${texts}.collections`)}
          selectedIds={collectionId ? [collectionId] : []}
          onSelect={(id) => updateFilters({ collectionId: id })}
        />
      </div>
      <div className="flex min-h-0 min-w-0 flex-1 flex-col">
        <div className="flex flex-none items-center gap-1 border-b border-line px-3 py-2">
          <div className="min-w-0 flex-1">
            <SearchField disableFormWrapper placeholder={t(`${texts}.questions`)} search={search} onChange={updateSearch} />
          </div>
          <TooltipIconButton title={t("core:modals.selectModal.tooltip.sortAZ")} onClick={() => updateOrder({ field: "name" })}>
            <Sort />
          </TooltipIconButton>
        </div>
        <div className="min-h-0 flex-1 overflow-y-auto px-3 py-2">{rows()}</div>
        {multi && (
          <p className="flex flex-none items-center gap-1.5 border-t border-line px-5 py-2 text-xs text-muted">
            {selection.length}
            <TooltipIcon title={t(`${texts}.count`)} />
          </p>
        )}
      </div>
    </div>
  );
}
