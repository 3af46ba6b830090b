import { useEffect } from "react";
import { eventRecordId } from "#core/live/useSse.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { noop } from "#core/requests/errors.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { followArticle, useArticle, useKnowledgeResponse } from "./store.ts";

/** Says how requests went, and takes over what others write. */
export function useKnowledgeWorker() {
  const { dispatch, getState } = useAppStore();
  const answer = useKnowledgeResponse();
  const { id: current } = useArticle();
  const forget = (id: string) => void dispatch(forgetRecords({ kind: "knowledgeArticle", ids: [id] }));
  const { response } = answer;
  useEffect(() => {
    if (current && response?.type === "error" && response.data?.code === 403) forget(current);
  }, [response]);

  useRecordWorker("knowledge", answer, {
    "knowledge:item.update"(data) {
      const id = eventRecordId(data);
      if (!id || !getState().records.knowledgeArticle?.[id]) return;
      dispatch(followArticle({ id }))
        .unwrap()
        .then(noop, (errors: { code: number }[]) => errors.some(({ code }) => code === 403 || code === 404) && forget(id));
    },
  });
}
