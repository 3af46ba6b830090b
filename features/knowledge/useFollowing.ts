import { useCallback } from "react";
import { eventRecordId } from "#core/live/useSse.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { followNews } from "#core/requests/ask.ts";
import { noop } from "#core/requests/errors.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { followArticle } from "./store.ts";

/** Reloads a known article after others changed it, and removes it if it was deleted or is no longer accessible. */
export function useFollowing() {
  const { dispatch, getState } = useAppStore();
  return useCallback(
    (event: unknown) => {
      const id = eventRecordId(event);
      if (!id) return;
      const forget = () => dispatch(forgetRecords({ kind: "knowledgeArticle", ids: [id] }));
      followNews(id, () => {
        if (!getState().records.knowledgeArticle?.[id]) return;
        dispatch(followArticle({ id }))
          .unwrap()
          .then(noop, (errors: { code: number }[]) => errors.some(({ code }) => code === 403 || code === 404) && forget());
      });
    },
    [dispatch, getState],
  );
}
