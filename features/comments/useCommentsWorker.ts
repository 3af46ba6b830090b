import type { CommentEvent } from "#common/comments.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { followNews } from "#core/requests/ask.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useComments, useCommentsResponse } from "./store.ts";

/** Updates loaded comments when other windows change them. */
export function useCommentsWorker() {
  const { add, drop, doubt, follow, isKnown } = useComments();
  const known = useRecordLookup("comment");
  useRecordWorker("comments", useCommentsResponse(), {
    [streamReopened]: doubt,
    "comments:item.update"(event) {
      const { id, action, entityId, ordering, follows } = (event as { data: CommentEvent }).data;
      if (action === "delete") return drop(entityId, id, ordering);
      // added immediately, since the service already counts it
      if (action === "create" && isKnown(entityId)) add(entityId, id, follows);
      followNews(id, () => void ((action === "create" ? isKnown(entityId) : known(id)) && follow(id)));
    },
  });
}
