import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { useIsCurrentPage } from "#kit/page/useStillHere.ts";
import { useChatList } from "../store.ts";
import { openAddChat, type Opening } from "./openAddChat.tsx";

export function useAddChat() {
  const { open } = useModalManager();
  const navigate = useNavigateAfterResponse();
  const isStillHere = useIsCurrentPage();
  const lists = [useChatList("candidates"), useChatList("users")];
  function show(address: string) {
    void navigate(address, { replace: true });
    // a new correspondent is not in the lists yet
    for (const { status, load } of lists) if (status !== "unset") void load();
  }
  return (options: Omit<Opening, "navigate" | "isStillHere"> = {}) => openAddChat(open, { ...options, navigate: show, isStillHere });
}
