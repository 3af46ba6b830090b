import { ArchiveArrowBackRegular, ArchiveRegular, DeleteRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { ChatType, MessageChat } from "#common/records/message.ts";
import { useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { permissionTo } from "../permissions.ts";
import { useForgetChat, useLoadChat, useMessageRequests } from "../store.ts";

/** Returns the actions for the open chat. */
export function useChatCommands(type: ChatType) {
  const { t } = useTranslation("messages");
  const canWrite = useCan()(permissionTo(type, "write"));
  const navigate = useNavigateAfterResponse();
  const forget = useForgetChat();
  const { updateChat, deleteChat } = useMessageRequests();
  const loadChat = useLoadChat();
  const text = (name: string) => t(`messages:components.actionMenu.title.${name}`);

  async function remove(id: string) {
    // a colleague may have deleted it already
    if (!(await deleteChat(id))) return void loadChat(id);
    // leaves the chat before removing it from the store, since the page would report it as deleted
    await navigate(`/messages/${type}`, { replace: true });
    forget(id);
  }
  return ({ id, status, name }: Pick<MessageChat, "id" | "status" | "name">): ActionsMenuItem[] => {
    const isActive = status === "active";
    return [
      {
        type: "action",
        text: text(isActive ? "archive" : "active"),
        icon: isActive ? <ArchiveRegular /> : <ArchiveArrowBackRegular />,
        show: canWrite,
        action: () => updateChat({ id, status: isActive ? "archived" : "active" }),
      },
      { type: "divider" },
      {
        type: "action",
        text: text("delete"),
        icon: <DeleteRegular />,
        color: "error",
        isDelete: true,
        subject: name,
        // the confirmation loads from here which other records the deletion affects
        path: "/messages/chats",
        show: canWrite,
        action: () => remove(id),
      },
    ];
  };
}
