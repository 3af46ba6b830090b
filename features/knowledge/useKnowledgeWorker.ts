import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useArticle, useKnowledgeResponse } from "./store.ts";
import { useFollowing } from "./useFollowing.ts";

/** Says how requests went. */
export function useKnowledgeWorker() {
  const follow = useFollowing();
  const answer = useKnowledgeResponse();
  const { id: current } = useArticle();
  const { response } = answer;
  useChangeEffect(() => {
    // it may be closed by now, or only what was asked of it is refused
    if (current && response?.type === "error" && response.data?.code === 403) follow({ data: { id: current } });
  }, [response]);
  useResponseSnackbars("knowledge", answer);
}
