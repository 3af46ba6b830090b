import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { useIsCurrentPage } from "#kit/page/useIsCurrentPage.ts";
import { useChatList } from "../store.ts";
import { openAddChat, type OpenAddChatOptions } from "./openAddChat.tsx";

export function useAddChat() {
  const { open } = useModalManager();
  const navigate = useNavigateAfterResponse();
  const isCurrentPage = useIsCurrentPage();
  const lists = [useChatList("candidates"), useChatList("users")];
  function openChat(url: string) {
    void navigate(url, { replace: true });
    // a new correspondent is not in the lists yet
    for (const { status, load } of lists) if (status !== "unset") void load();
  }
  return (options: Omit<OpenAddChatOptions, "navigate" | "isCurrentPage"> = {}) =>
    openAddChat(open, { ...options, navigate: openChat, isCurrentPage });
}
