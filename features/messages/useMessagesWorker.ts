/*
 * Turns two live events into changes of the store. A chat event leads to a fresh load of the whole
 * chat, whereas an event with an email's status is patched into the record without a request.
 */
import type { MessageStatus } from "#common/records/message.ts";
import { patchRecords } from "#core/records/recordsSlice.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { eventRecordId } from "#core/live/useSse.ts";
import { applyRemoteChange } from "#core/requests/requests.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useLoadChat, useMessagesResponse } from "./store.ts";

/** Reports the results of requests, and updates loaded chats after changes by others and new emails. */
export function useMessagesWorker() {
  const { dispatch } = useAppStore();
  const findChat = useRecordLookup("messageChat");
  const loadChat = useLoadChat();
  useRecordWorker("messages", useMessagesResponse(), {
    "messages:chats.update"(data) {
      const id = eventRecordId(data);
      if (!id) return;
      applyRemoteChange(id, () => {
        // The lookup runs inside the callback, so it sees the store as it is then. A chat that is
        // not cached is not fetched.
        if (findChat(id)) void loadChat(id);
      });
    },
    "messages:common.update"(data) {
      const { id, status } = (data as { data?: { id?: string; status?: MessageStatus } }).data ?? {};
      // Only `status` is sent to the patch; an event without an id or status changes nothing.
      if (id && status) applyRemoteChange(id, () => dispatch(patchRecords({ message: { [id]: { status } } })));
    },
  });
}
