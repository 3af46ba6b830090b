import type { Id } from "../api.ts";
import { declareNotification, onScreenTexts } from "../notification.ts";
import type { ChatType } from "../records/message.ts";

/** Sent when an email arrives in one of the company's chats. */
export const emailReceived = declareNotification<{ type: ChatType; chat_id: Id; chatId?: Id; from: string; subject: string }>(
  "messages:common.notification.income",
  {
    translationKey: "messages:notices.income",
    linkTo: ({ type, chat_id, chatId = chat_id }) => `/messages/${type}/${chatId}`,
    lines: ({ from, subject }) => [from, subject],
    messageTextsKey: onScreenTexts,
  },
);

/** Sent when an email could not be delivered. */
export const emailFailed = declareNotification<{ id: Id; type: ChatType; chat_id: Id; to: string; subject: string }>(
  "messages:common.notification.failed",
  {
    translationKey: "messages:notices.failed",
    // People who move candidates to a step that sends emails may have no access to messages.
    linkTo: ({ id, type, chat_id }, can) =>
      type !== "unknown" && can(`messages.module.${type}.read`) ? `/messages/${type}/${chat_id}?letter=${id}` : undefined,
    lines: ({ to, subject }) => [to, subject],
    messageTextsKey: onScreenTexts,
    isOptional: true,
  },
);
