/*
 * Turns live comment events into changes of the comments store. A deletion is applied at once,
 * while a creation or update loads the comment again by its id, because the event carries only ids
 * and ordering data here. When the event stream reopens, loaded comments are marked stale, since
 * events may have been missed meanwhile.
 */
import type { CommentEvent } from "#common/comments.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { eventRecordId } from "#core/live/useSse.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { applyRemoteChange } from "#core/requests/requests.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useComments, useCommentsResponse } from "./store.ts";

/** Updates loaded comments when other windows change them. */
export function useCommentsWorker() {
  const { add, discard, markStale, loadComment, isRequested } = useComments();
  const findComment = useRecordLookup("comment");
  useRecordWorker("comments", useCommentsResponse(), {
    [streamReopened]: markStale,
    "comments:item.update"(event) {
      if (!eventRecordId(event)) return;
      const { id, action, entityId, ordering, follows } = (event as { data: CommentEvent }).data;
      if (action === "delete") return discard(entityId, id, ordering);
      // reserves the position immediately, because the service already counts the new comment
      if (action === "create" && isRequested(entityId)) add(entityId, id, follows);
      applyRemoteChange(id, () => {
        // Checked inside the callback, so that the state at the time of applying counts, not that
        // at the event's arrival.
        const isNeeded = action === "create" ? isRequested(entityId) : findComment(id);
        if (isNeeded) void loadComment(id);
      });
    },
  });
}
