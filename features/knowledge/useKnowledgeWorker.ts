import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useArticle, useKnowledgeResponse } from "./store.ts";
import { useFollowing } from "./useFollowing.ts";

/** Reports the results of requests. */
export function useKnowledgeWorker() {
  const follow = useFollowing();
  const answer = useKnowledgeResponse();
  const { id: current } = useArticle();
  const { response } = answer;
  useChangeEffect(() => {
    // either the article is no longer accessible, or only the action was refused
    if (current && response?.type === "error" && response.data?.code === 403) follow({ data: { id: current } });
  }, [response]);
  useResponseSnackbars("knowledge", answer);
}
