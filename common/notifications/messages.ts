import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";
import type { ChatType } from "../records/message.ts";

/** A letter has come in one of the company's chats. */
export const emailReceived = declareNotification<{ type: ChatType; chat_id: Id; from: string; subject: string }>(
  "messages:common.notification.income",
  {
    words: "messages:notices.income",
    leadsTo: ({ type, chat_id }) => `/messages/${type}/${chat_id}`,
    tells: ({ from, subject }) => [from, subject],
    message: () => "on",
  },
);

/** A letter that somebody wrote has not left. */
export const emailFailed = declareNotification<{ id: Id; type: ChatType; chat_id: Id; to: string; subject: string }>(
  "messages:common.notification.failed",
  {
    words: "messages:notices.failed",
    // whoever takes candidates to a step that writes need not read letters
    leadsTo: ({ id, type, chat_id }, can) =>
      type !== "unknown" && can(`messages.module.${type}.read`) ? `/messages/${type}/${chat_id}?letter=${id}` : undefined,
    tells: ({ to, subject }) => [to, subject],
    message: () => "on",
  },
);
