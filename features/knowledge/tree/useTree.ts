import { useCallback, useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { KnowledgeArticle } from "#common/records/knowledge.ts";
import { noop } from "#core/requests/errors.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { rowsOf, rootKey } from "#kit/tree/rows.ts";
import { loadLevels, readTree, setExpanded, setLevel } from "./treeStore.ts";

const noArticles = {};

/** Returns the actions shared by all trees. */
export function useTreeCommands() {
  const store = useAppStore();
  return useMemo(() => {
    const { dispatch } = store;
    const state = () => readTree(store.getState());
    const load = (parents: Id[]) => dispatch(loadLevels({ parents })).unwrap().then(noop, noop);
    const expand = (ids: Id[]) => void dispatch(setExpanded(ids));
    return {
      load,
      /** Reloads all expanded levels, and the children of the open article. */
      refresh(openId?: Id | null) {
        const { expanded, ancestors } = state();
        // it may have been deleted since the change that causes this reload
        const isOpen = openId && store.getState().records.knowledgeArticle?.[openId];
        return load([...new Set([rootKey, ...ancestors, ...expanded, ...(isOpen ? [openId] : [])])]);
      },
      toggle(id: Id) {
        const { expanded, levels } = state();
        if (expanded.includes(id)) return expand(expanded.filter((other) => other !== id));
        expand([...expanded, id]);
        if (!levels[id]) void load([id]);
      },
      /** Applies a new order immediately; the service's response replaces it. */
      setOrder: (parent: Id, ids: Id[]) => void dispatch(setLevel({ parent, ids })),
    };
  }, [store]);
}

/** Returns the rows of the expanded levels, without the descendants of an article that is being moved. */
export function useTree(exclude?: Id[], movedId?: Id) {
  const { levels, expanded, status } = useAppSelector(readTree);
  const articles = useAppSelector(({ records }) => records.knowledgeArticle ?? noArticles);
  const rows = useMemo(
    () => rowsOf<KnowledgeArticle>({ levels, expanded: expanded.filter((id) => id !== movedId), records: articles, exclude }),
    [levels, expanded, articles, exclude, movedId],
  );
  /** Counts the loaded descendants of an article. */
  const countDescendants = useCallback(
    (id: Id) => rowsOf({ levels, expanded: Object.keys(levels), records: articles }, id).length,
    [levels, articles],
  );
  return { rows, levels, expanded, status, countDescendants };
}
