import { useCallback, useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { KnowledgeArticle } from "#common/records/knowledge.ts";
import { noop } from "#core/requests/errors.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { rowsOf, top } from "#kit/tree/rows.ts";
import { loadLevels, readTree, touchExpanded, touchLevel } from "./treeStore.ts";

const none = {};

/** What can be done with the tree, which all that show it have in common. */
export function useTreeCommands() {
  const store = useAppStore();
  return useMemo(() => {
    const { dispatch } = store;
    const state = () => readTree(store.getState());
    const load = (parents: Id[]) => dispatch(loadLevels({ parents })).unwrap().then(noop, noop);
    const expand = (ids: Id[]) => void dispatch(touchExpanded(ids));
    return {
      load,
      /** Loads all that is unfolded again, with what stands below the article on the page, and forgets what no longer is. */
      refresh(shown?: Id | null) {
        const { expanded, path } = state();
        return load([...new Set([top, ...path, ...expanded, ...(shown ? [shown] : [])])]);
      },
      toggle(id: Id) {
        const { expanded, levels } = state();
        if (expanded.includes(id)) return expand(expanded.filter((other) => other !== id));
        expand([...expanded, id]);
        if (!levels[id]) void load([id]);
      },
      /** Shows a new order at once; the service has the last word. */
      arrange: (parent: Id, ids: Id[]) => void dispatch(touchLevel({ parent, ids })),
    };
  }, [store]);
}

/** The rows of the tree as far as it is unfolded; nothing below an article that is being moved. */
export function useTree(exclude?: Id[], moved?: Id) {
  const { levels, expanded, status } = useAppSelector(readTree);
  const articles = useAppSelector(({ records }) => records.knowledgeArticle ?? none);
  const rows = useMemo(
    () => rowsOf<KnowledgeArticle>({ levels, expanded: expanded.filter((id) => id !== moved), records: articles, exclude }),
    [levels, expanded, articles, exclude, moved],
  );
  /** How many articles are known to stand below one. */
  const countBelow = useCallback(
    (id: Id) => rowsOf({ levels, expanded: Object.keys(levels), records: articles }, id).length,
    [levels, articles],
  );
  return { rows, levels, expanded, status, countBelow };
}
