import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useArticle, useKnowledgeResponse } from "./store.ts";
import { useArticleSync } from "./useArticleSync.ts";

/** Shows messages about the results of requests. */
export function useKnowledgeWorker() {
  const syncArticle = useArticleSync();
  const responseState = useKnowledgeResponse();
  const { id: openId } = useArticle();
  const { response } = responseState;
  useEffectOn(() => {
    // reloads the open article after a forbidden action, since the user may have lost access to it
    if (openId && response?.type === "error" && response.data?.code === 403) syncArticle({ data: { id: openId } });
  }, [response]);
  useResponseSnackbars("knowledge", responseState);
}
