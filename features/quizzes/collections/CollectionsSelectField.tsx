/*
 * Provides form fields for one or several collections, and the dialog content that both of them
 * open. `useCollectionField` gives the two fields the same texts, loading state and dialog, and
 * each field looks up the titles of its ids in `records`. In the dialog, a single pick is reported
 * at once and closes it, while several picks are gathered in local state until the select action
 * runs.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import type { Selection } from "#kit/select/dialog/selection.ts";
import { toggle } from "#kit/select/dialog/selection.ts";
import type { SelectHandlers } from "#kit/select/dialog/SelectModal.tsx";
import { useSelectedIds } from "#kit/select/dialog/useShownItems.ts";
import type { SelectFieldOptions } from "#kit/select/fieldOptions.ts";
import { MultiSelectModalField } from "#kit/select/MultiSelectModalField.tsx";
import { SelectModalField } from "#kit/select/SelectModalField.tsx";
import { useLatest } from "#kit/select/useLatest.ts";
import { CollectionsBrowser } from "./CollectionsBrowser.tsx";
import { useCollections } from "./useCollections.ts";

type DialogData = { multi?: boolean; selectedId?: Id; selectedIds?: Id[] };
/**
 * One shared array, so that a missing selection is the same value on every render.
 */
const noIds: Id[] = [];

/** Content of the dialog in which collections are selected. */
function CollectionsSelectDialog({ exclude, onSelect }: { exclude?: Id[]; onSelect?: SelectHandlers["onSelect"] }) {
  const { t } = useTranslation("core");
  const { data, actions: setActions, close } = useCurrentModal<DialogData>();
  const { multi = false, selectedId, selectedIds = noIds } = data;
  const [selection, setSelection] = useSelectedIds(selectedIds);
  const latest = useLatest<{ selection: Selection }>({ selection });
  // The action is set on mount and would otherwise keep the selection of the first render. Reading
  // `latest.current` when it runs gives the selection as it is then.
  useMountEffect(() => setActions({ select: [() => onSelect?.(latest.current.selection), close] }, { rewrite: true }));
  const singleSelection = selectedId ? [selectedId] : noIds;
  function selectCollection(id: Id | null) {
    // Null comes only from the option for no collection, which this dialog does not turn on.
    if (!id) return;
    if (multi) return setSelection(toggle(selection, id));
    onSelect?.(id);
    close();
  }
  return (
    <CollectionsBrowser
      isDialog
      placeholder={t("core:modals.selectModal.inputLabel.search")}
      selectedIds={multi ? selection : singleSelection}
      {...{ exclude, multi }}
      onSelect={selectCollection}
    />
  );
}

type CollectionsSelectFieldProps = Pick<SelectFieldOptions, "label" | "disabled" | "required" | "markDirty" | "className"> & {
  name: string;
  /** Collection to exclude together with its children, since it cannot be its own parent. */
  selfId?: Id;
};

/** Returns the options that the fields for one and for several collections share. */
function useCollectionField({ label, selfId }: Pick<CollectionsSelectFieldProps, "label" | "selfId">) {
  const { t } = useTranslation("quizzes.collections");
  const { records, status, load } = useCollections();
  // Keeps the same array while `selfId` is the same. The search results and tree rows are memoized
  // on `exclude`, so a new array on each render would compute them again each time.
  const exclude = useMemo(() => (selfId ? [selfId] : undefined), [selfId]);
  const text = (part: string) => t(`quizzes.collections:components.selectField.${part}`);
  // Names that are already there stay in use even if a later reload fails. Without any records,
  // only a successful load counts, which covers the case that no collections exist.
  const areNamesLoaded = Object.keys(records).length > 0 || status === "success";
  const pendingStatus = status === "error" ? ("error" as const) : ("loading" as const);
  const field = {
    label: label ?? text("label"),
    placeholder: text("placeholder"),
    dialogTitle: text("placeholder"),
    nameStatus: areNamesLoaded ? undefined : pendingStatus,
    onReload: () => void load(),
    dialogComponent: ({ onSelect }: SelectHandlers) => <CollectionsSelectDialog {...{ exclude, onSelect }} />,
  };
  return { records, field };
}

/** Selects a collection. */
export function CollectionsSelectField({ name, label, selfId, ...props }: CollectionsSelectFieldProps) {
  const { records, field } = useCollectionField({ label, selfId });
  // An id without a record has no name, for example while the list is still loading.
  return <SelectModalField {...props} {...field} fieldName={name} getSelectedName={(id) => records[id]?.title} />;
}

/** Selects several collections. */
export function CollectionsMultiSelectField({ name, label, selfId, ...props }: CollectionsSelectFieldProps) {
  const { records, field } = useCollectionField({ label, selfId });
  // An id without a record leaves undefined in its place, so the result has as many entries as
  // `ids`: with only "b" loaded, `["a", "b"]` gives undefined and then the entry for "b".
  return (
    <MultiSelectModalField
      {...props}
      {...field}
      fieldName={name}
      fullWidthOptions
      getChipsInfo={(ids) => ids.map((id) => records[id] && { id, name: records[id].title })}
    />
  );
}
