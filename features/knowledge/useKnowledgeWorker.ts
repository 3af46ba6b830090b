import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useArticle, useKnowledgeResponse } from "./store.ts";

/** Says how requests went. */
export function useKnowledgeWorker() {
  const dispatch = useAppDispatch();
  const answer = useKnowledgeResponse();
  const { id: current } = useArticle();
  const { response } = answer;
  useChangeEffect(() => {
    if (current && response?.type === "error" && response.data?.code === 403)
      dispatch(forgetRecords({ kind: "knowledgeArticle", ids: [current] }));
  }, [response]);
  useResponseSnackbars("knowledge", answer);
}
