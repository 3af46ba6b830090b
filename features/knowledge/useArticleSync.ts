import { useCallback } from "react";
import { eventRecordId } from "#core/live/useSse.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { applyRemoteChange } from "#core/requests/requests.ts";
import { noop } from "#core/requests/errors.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { reloadArticle } from "./store.ts";

/** Returns a handler for events about changed articles: it reloads the article, or removes it if the user can no longer read it. */
export function useArticleSync() {
  const { dispatch, getState } = useAppStore();
  return useCallback(
    (event: unknown) => {
      const id = eventRecordId(event);
      if (!id) return;
      const forgetIfInaccessible = (errors: { code: number }[]) => {
        const isInaccessible = errors.some(({ code }) => code === 403 || code === 404);
        if (isInaccessible) dispatch(forgetRecords({ kind: "knowledgeArticle", ids: [id] }));
      };
      applyRemoteChange(id, () => {
        if (!getState().records.knowledgeArticle?.[id]) return;
        dispatch(reloadArticle({ id })).unwrap().then(noop, forgetIfInaccessible);
      });
    },
    [dispatch, getState],
  );
}
