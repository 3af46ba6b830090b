/*
 * Lets the user pick question collections from a tree, or from a flat list of matches once a
 * search text is entered. The text, trimmed, decides which of the two is rendered. Both draw on
 * the one result of `useCollections`, so they show the same loaded data. The selection is not kept
 * here: it comes in through `selectedIds`, and each pick goes out through `onSelect`.
 */
import { useMemo, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { SearchField } from "#kit/form/SearchField.tsx";
import { ListSkeletonRows } from "#kit/list/ListSkeletonRows.tsx";
import { LongList } from "#kit/list/LongList.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { TickBox } from "#kit/select/TickBox.tsx";
import { rowsOf } from "#kit/tree/rows.ts";
import { TreeRowName } from "#kit/tree/TreeRow.tsx";
import type { CollectionEntry } from "../store.ts";
import { CollectionNote, CollectionRow } from "./CollectionRow.tsx";
import { CollectionsTree, type CollectionsTreeProps } from "./CollectionsTree.tsx";
import { formatBreadcrumbs, searchCollections } from "./collections.ts";
import { useCollections } from "./useCollections.ts";

/**
 * `collections` is left out because the browser loads them itself. `onSelect` is widened to accept
 * null, which the option for no collection sends.
 */
type CollectionsBrowserProps = Omit<CollectionsTreeProps, "collections" | "onSelect"> & {
  placeholder: string;
  onSelect: (id: Id | null) => void;
  /** Whether the list starts with an option for no collection. */
  hasNoneOption?: boolean;
  /** Buttons next to the search field. */
  tools?: ReactNode;
  /** Whether it is in a dialog, where the search field gets the focus. */
  isDialog?: boolean;
};

type FoundProps = Pick<CollectionsBrowserProps, "onSelect" | "multi" | "selectedIds"> & { path: CollectionEntry[] };

function FoundCollection({ path, onSelect, multi, selectedIds }: FoundProps) {
  // The path runs from the top level down, so its last entry is the match itself. It has at least
  // that entry, since the search builds paths only for collections it was given.
  const { id, title, note } = path.at(-1)!;
  const isSelected = selectedIds.includes(id);
  return (
    <li
      className={`relative flex min-h-11 items-center gap-2 rounded-md px-2 py-1 ${isSelected && !multi ? "bg-accent-soft font-semibold text-accent-ink" : "text-text hover:bg-hover hover:text-ink"}`}
    >
      <TreeRowName isCurrent={isSelected} onSelect={() => onSelect(id)}>
        {title}
        <span className="block truncate text-xs font-medium text-muted">{formatBreadcrumbs(path)}</span>
      </TreeRowName>
      <CollectionNote note={note} />
      {multi && <TickBox isOn={isSelected} />}
    </li>
  );
}

/** Selects a collection from the tree or by a search for its title. */
export function CollectionsBrowser({
  placeholder,
  hasNoneOption = false,
  tools,
  isDialog = false,
  exclude,
  ...tree
}: CollectionsBrowserProps) {
  const { t } = useTranslation("quizzes.collections");
  const [text, setText] = useState("");
  const collections = useCollections();
  const { list, levels, records, status, load } = collections;
  // `tree` still holds these three and hands them to the tree in the spread; the search results
  // need them one by one. `exclude` was taken out of `tree`, so it has to be passed on separately.
  const { onSelect, multi, selectedIds } = tree;
  const query = text.trim();
  const found = useMemo(() => {
    // all rows of the tree, as if every collection was expanded
    const selectable = rowsOf({ levels, records, exclude, expanded: Object.keys(records) }).map(({ record }) => record);
    // Only the rows left after `exclude` are searched, so an excluded collection cannot be picked
    // through the search either.
    return query ? searchCollections(selectable, query) : [];
  }, [query, exclude, levels, records]);
  // Has the shape that the row expects, but its id does not reach the caller: the row's handler
  // sends null instead.
  const noCollection = { id: "", title: t("quizzes.collections:components.tree.none"), note: null };

  function content() {
    // Failure and loading replace the content only while the list is empty. If a reload fails with
    // 12 collections already loaded, those 12 stay usable.
    if (list.length === 0 && status === "error") return <EmptyList isFailed onReload={() => void load()} />;
    if (list.length === 0 && status !== "success") return <ListSkeletonRows />;
    if (query && found.length === 0) return <EmptyList isFiltered />;
    if (query)
      return (
        <div className="px-3 py-2">
          <LongList
            list={found}
            renderRow={(path) => <FoundCollection key={path.at(-1)!.id} {...{ path, onSelect, multi, selectedIds }} />}
          />
        </div>
      );
    // The option for no collection does not depend on the list, so it also appears above the
    // message for an empty one.
    return (
      <>
        {hasNoneOption && (
          <ul className="px-3 pt-2 -mb-2">
            <CollectionRow collection={noCollection} isSelected={selectedIds.length === 0} onSelect={() => onSelect(null)} />
          </ul>
        )}
        {list.length > 0 ? (
          <CollectionsTree {...tree} exclude={exclude} collections={collections} />
        ) : (
          <EmptyList>{t("quizzes.collections:components.tree.empty")}</EmptyList>
        )}
      </>
    );
  }
  return (
    <div className="flex h-full min-h-0 flex-1 flex-col">
      <div className={`flex flex-none items-center gap-1 border-b border-line ${isDialog ? "px-5 pb-3" : "pr-2"}`}>
        <div className="min-w-0 flex-1">
          <SearchField
            disableFormWrapper
            isBar={!isDialog}
            placeholder={placeholder}
            search={text}
            onChange={setText}
            inputProps={{ autoFocus: isDialog }}
          />
        </div>
        {tools}
      </div>
      <div className="min-h-0 flex-1 overflow-y-auto">{content()}</div>
    </div>
  );
}
