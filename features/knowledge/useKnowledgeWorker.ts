import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useArticle, useKnowledgeResponse } from "./store.ts";
import { useArticleSync } from "./useArticleSync.ts";

/** Reports the results of requests. */
export function useKnowledgeWorker() {
  const syncArticle = useArticleSync();
  const responseState = useKnowledgeResponse();
  const { id: openId } = useArticle();
  const { response } = responseState;
  useChangeEffect(() => {
    // either the article is no longer accessible, or only the action was forbidden
    if (openId && response?.type === "error" && response.data?.code === 403) syncArticle({ data: { id: openId } });
  }, [response]);
  useResponseSnackbars("knowledge", responseState);
}
