import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { useIsCurrentPage } from "#kit/page/useIsCurrentPage.ts";
import { useChatList } from "../store.ts";
import { openAddChat, type OpenAddChatOptions } from "./openAddChat.tsx";

/** Returns a function that opens the dialog for a new chat. */
export function useAddChat() {
  const { open } = useModalManager();
  const navigate = useNavigateAfterResponse();
  const isCurrentPage = useIsCurrentPage();
  const lists = [useChatList("candidates"), useChatList("users")];
  function openChat(url: string) {
    void navigate(url, { replace: true });
    // adds the new correspondent to the lists that are already loaded
    for (const { status, load } of lists) if (status !== "unset") void load();
  }
  return (options: Omit<OpenAddChatOptions, "navigate" | "isCurrentPage"> = {}) =>
    openAddChat(open, { ...options, navigate: openChat, isCurrentPage });
}
