/*
 * Draws the visible part of the article tree and turns row actions into store changes. useTree
 * supplies flat rows from the shared store, and the same rows go either to a plain long list or,
 * when sorting is on, to a draggable one. Toggling a row goes straight to the shared commands. A
 * drop passes through moveArticle, which changes the order in the store first and then sends it to
 * the server.
 */
import { Suspense, useCallback, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { KnowledgeArticle } from "#common/records/knowledge.ts";
import { lazyNamed } from "#core/lazy.ts";
import { LongList } from "#kit/list/LongList.tsx";
import type { RowDragProps } from "#kit/list/MovableRows.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { ListSkeletonRows } from "#kit/list/ListSkeletonRows.tsx";
import { rootKey, type TreeRow } from "#kit/tree/rows.ts";
import { useArticleOperations } from "../store.ts";
import { KnowledgeTreeRow } from "./KnowledgeTreeRow.tsx";
import { reorderSiblings } from "./rows.ts";
import { useTree, useTreeCommands } from "./useTree.ts";

const MovableRows = lazyNamed(() => import("#kit/list/MovableRows.tsx"), "MovableRows");

type KnowledgeTreeProps = {
  /** Called with the selected article. */
  onSelect: (id: Id) => void;
  /** Whether rows link to their articles; otherwise they only select them. */
  isLink?: boolean;
  current?: Id;
  /** Articles to hide, with their descendants. */
  exclude?: Id[];
  /** Whether articles can be sorted within their parent. */
  isSorting?: boolean;
};

type ArticleRow = TreeRow<KnowledgeArticle>;
const nameOf = ({ record }: ArticleRow) => record.name;

/** Shows the articles as a tree. Its expanded rows are shared by all trees. */
export function KnowledgeTree({ onSelect, isLink = false, current, exclude, isSorting = false }: KnowledgeTreeProps) {
  const { t } = useTranslation("knowledge");
  // the dragged article, whose descendants are hidden meanwhile
  const [movedId, setMovedId] = useState<Id>();
  // The rows are memoized on the identity of exclude, so a caller that passes a new array on each
  // render has them rebuilt each time.
  const { rows, levels, expanded, status, countDescendants } = useTree(exclude, movedId);
  const { toggle, refresh, setOrder } = useTreeCommands();
  const { update } = useArticleOperations();

  // The preview of a dragged row shows how many articles move: the loaded descendants, even those
  // in collapsed levels, plus the article itself, so 3 descendants give 4.
  const renderRow = useCallback(
    (row: ArticleRow, dragProps?: RowDragProps | "preview") => (
      <KnowledgeTreeRow
        key={row.id}
        {...{ row, dragProps, onSelect, isLink }}
        isCurrent={row.id === current}
        isOpen={expanded.includes(row.id)}
        onToggle={toggle}
        draggedCount={dragProps === "preview" ? countDescendants(row.id) + 1 : undefined}
      />
    ),
    [onSelect, isLink, current, expanded, toggle, countDescendants],
  );
  // Passes the row alone, so that no further argument from the list can be taken for dragProps.
  const renderPlainRow = useCallback((row: ArticleRow) => renderRow(row), [renderRow]);

  function moveArticle(id: Id, overIndex: number) {
    // The id must belong to a visible row. The dragged row stays visible, because only its
    // descendants are hidden.
    const parent = rows.find((row) => row.id === id)!.parent;
    const ids = reorderSiblings(rows, id, overIndex);
    const ordering = ids.indexOf(id);
    // A drop that leaves the article at its stored index causes neither a store change nor a
    // request.
    if (ordering === levels[parent]!.indexOf(id)) return;
    setOrder(parent, ids);
    // The index among the siblings, counted from 0, becomes the ordering. The server gets null for
    // the top level, because rootKey is only the tree's own key for it.
    void update(id, { ordering, parent_id: parent === rootKey ? null : parent });
  }

  // A loaded but empty top level is an empty array, which is truthy, so it passes this check and
  // reaches the empty message below.
  if (!levels[rootKey]) return status === "error" ? <EmptyList isFailed onReload={() => void refresh()} /> : <ListSkeletonRows />;
  if (rows.length === 0) return <EmptyList>{t("knowledge:pages.list.empty.title")}</EmptyList>;
  const plainRows = <LongList list={rows} renderRow={renderPlainRow} />;
  return (
    <div className="px-3 py-2">
      {isSorting ? (
        <Suspense fallback={plainRows}>
          <MovableRows
            list={rows}
            nameOf={nameOf}
            renderRow={renderRow}
            onMove={moveArticle}
            onDragStart={setMovedId}
            onDragEnd={() => setMovedId(undefined)}
          />
        </Suspense>
      ) : (
        plainRows
      )}
      {/* the children of an expanded article could not be loaded */}
      {status === "error" && <LoadErrorMessage retry={() => void refresh()} />}
    </div>
  );
}
