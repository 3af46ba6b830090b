import { Suspense, useCallback, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { KnowledgeArticle } from "#common/records/knowledge.ts";
import { lazyNamed } from "#core/lazy.ts";
import { LongList } from "#kit/list/LongList.tsx";
import type { RowGrip } from "#kit/list/MovableRows.tsx";
import { LoadErrorMessage } from "#kit/feedback/PartFailed.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { ListSkeletonRows } from "#kit/list/ListSkeletonRows.tsx";
import { top, type TreeRow } from "#kit/tree/rows.ts";
import { useArticleOperations } from "../store.ts";
import { KnowledgeTreeRow } from "./KnowledgeTreeRow.tsx";
import { siblingsAfter } from "./rows.ts";
import { useTree, useTreeCommands } from "./useTree.ts";

const MovableRows = lazyNamed(() => import("#kit/list/MovableRows.tsx"), "MovableRows");

type KnowledgeTreeProps = {
  /** Called with the selected article. */
  onChoose: (id: Id) => void;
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
export function KnowledgeTree({ onChoose, isLink = false, current, exclude, isSorting = false }: KnowledgeTreeProps) {
  const { t } = useTranslation("knowledge");
  const [moved, setMoved] = useState<Id>();
  const { rows, levels, expanded, status, countBelow } = useTree(exclude, moved);
  const { toggle, refresh, arrange } = useTreeCommands();
  const { update } = useArticleOperations();

  const draw = useCallback(
    (row: ArticleRow, grip?: RowGrip | "copy") => (
      <KnowledgeTreeRow
        key={row.id}
        {...{ row, grip, onChoose, isLink }}
        isCurrent={row.id === current}
        isOpen={expanded.includes(row.id)}
        onToggle={toggle}
        carried={grip === "copy" ? countBelow(row.id) + 1 : undefined}
      />
    ),
    [onChoose, isLink, current, expanded, toggle, countBelow],
  );
  const drawPlain = useCallback((row: ArticleRow) => draw(row), [draw]);

  function drop(id: Id, overIndex: number) {
    const parent = rows.find((row) => row.id === id)!.parent;
    const ids = siblingsAfter(rows, id, overIndex);
    const ordering = ids.indexOf(id);
    if (ordering === levels[parent]!.indexOf(id)) return;
    arrange(parent, ids);
    void update(id, { ordering, parent_id: parent === top ? null : parent });
  }

  if (!levels[top]) return status === "error" ? <EmptyList isFailed onReload={() => void refresh()} /> : <ListSkeletonRows />;
  if (rows.length === 0) return <EmptyList>{t("knowledge:pages.list.empty.title")}</EmptyList>;
  const plain = <LongList list={rows} row={drawPlain} />;
  return (
    <div className="px-3 py-2">
      {isSorting ? (
        <Suspense fallback={plain}>
          <MovableRows list={rows} nameOf={nameOf} row={draw} onMove={drop} onDragStart={setMoved} onDragEnd={() => setMoved(undefined)} />
        </Suspense>
      ) : (
        plain
      )}
      {/* the children of the expanded article */}
      {status === "error" && <LoadErrorMessage retry={() => void refresh()} />}
    </div>
  );
}
