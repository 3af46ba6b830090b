import type { Id } from "#common/api.ts";
import { chatTypes, messageAccount, messageChat, type ChatType, type MessageChat } from "#common/records/message.ts";
import { declareList } from "#core/entity/lists.ts";
import { joinsOf, type RecordInside, type RecordWith } from "#core/records/joined.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { get, patch, post, remove, withConfirmation, type ApiResponse } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { toErrorResult, type RequestError } from "#core/requests/errors.ts";
import { useAppStore, type AppDispatch } from "#core/state/hooks.ts";
import { declareUnsent } from "#core/state/unsent.ts";
import type { AttachedFile } from "#features/files/public.ts";

const relations = ["account", "candidates", "users", "messages.files"] as const;
const joins = joinsOf("messageChat", relations);

/** A chat with everything that its page shows. */
export type ChatEntry = RecordWith<"messageChat", (typeof relations)[number]>;
export type EmailEntry = NonNullable<ChatEntry["messages"]>[number];
/** A correspondent as a row of the lists. */
export type ChatPerson = Pick<RecordInside<"user">, "id" | "name" | "avatar"> & { chattedAt?: string | null; chats?: MessageChat[] };

/** Correspondents to whom users can write. */
export type ChatPeople = Exclude<ChatType, "unknown">;
export type OutgoingEmail = {
  chat_id: Id;
  account_id: Id;
  candidate_id?: Id | undefined;
  user_id?: Id | undefined;
  to: ChatPeople;
  message: string;
  files: Id[];
};
type NewChat = { name: string; account_id: Id; candidates?: Id[]; users?: Id[]; to: ChatPeople };

/** Loads a chat with all its emails. Not every server also lists these in the chat. The response for a deleted chat contains no records. */
async function loadChat(id: Id, signal: AbortSignal): Promise<ApiResponse> {
  const response = await get(["messages", "chats", id], { signal }).catch((failure: unknown) => {
    if (toErrorResult(failure).error.code === 404) return undefined;
    throw failure;
  });
  if (!response) return { entities: {}, result: id };
  const { messageChat: chats, message: emails = {} } = response.entities;
  if (!chats?.[id]) throw new Error("The response lacks the chat");
  chats[id].messages ??= Object.keys(emails);
  return response;
}

export const {
  useRequests: useMessageRequests,
  useRequest: useMessageRequest,
  useResponse: useMessagesResponse,
  showMessage,
} = declareRequests(
  "messages.requests",
  {
    loadChat,
    createChat: (chat: NewChat) => post(["messages", "chats"], chat),
    updateChat: ({ id, ...changes }: { id: Id; status: MessageChat["status"] }) => patch(["messages", "chats", id], changes),
    deleteChat: (id: Id) => withConfirmation("messageChat", remove(["messages", "chats", id])),
    /** Sends an email. The name is also the key of the message about its success, as for all requests here. */
    create: (email: OutgoingEmail) => post(["messages"], email),
    /** Returns the URL where the user can connect a mailbox. */
    authUrl: async () => (await get<string>(["messages", "google", "auth-url"])).result,
    connectAccount: (body: { consent: string; email: string }) => post(["messages", "accounts"], body),
    /** Disconnects a mailbox. */
    delete: (id: Id) => withConfirmation("messageAccount", remove(["messages", "accounts", id])),
  },
  {
    successMessages: {
      create: ({ entities, result }, { chat_id }, { records }) =>
        String(entities.message![result]!.to ?? records.messageChat?.[chat_id]?.email?.[0] ?? ""),
      createChat: ({ entities, result }) => String(entities.messageChat![result]!.name),
      updateChat: ({ entities, result }) => String(entities.messageChat![result]!.name),
      deleteChat: (_, id, { records }) => String(records.messageChat?.[id]?.name ?? ""),
      delete: (_, id, { records }) => String(records.messageAccount?.[id]?.email ?? ""),
    },
  },
);

/** Returns a cached chat. Its emails and people are undefined until they are loaded. */
export const useChat = (id: Id | undefined) => useRecord<ChatEntry>("messageChat", id, joins);

/** Removes a deleted chat from the store. */
export function useForgetChat() {
  const { dispatch } = useAppStore();
  return (id: Id) => void dispatch(forgetRecords({ kind: "messageChat", ids: [id] }));
}

/** Returns a function that loads a chat, or removes it from the store if a colleague has deleted it. */
export function useLoadChat() {
  const { loadChat } = useMessageRequests();
  const forget = useForgetChat();
  return async function load(id: Id) {
    const response = await loadChat(id);
    if (response && !response.entities.messageChat) forget(id);
    return response;
  };
}

const paths = { candidates: ["candidates", "common"], users: ["users", "common"], unknown: ["messages", "chats"] };
const listFilters = { candidates: { haveChat: true, status: "all" }, users: { haveChat: true, status: "all" }, unknown: { unknown: true } };
/** Leaves the order to the server. */
const unordered = { orderBy: undefined, orderDir: undefined };

const useLists = declareList({
  key: "messages.lists",
  // the records of the chats with unknown senders; the lists of people only use `ids`
  record: messageChat,
  path: (type) => paths[type as ChatType],
  params: (type) => ({ ...listFilters[type as ChatType], ...unordered }),
  relations: ["account"],
  paged: true,
  saved: {
    lists: chatTypes,
    properties: ["search"],
    when: { permissions: ["messages.module.users.read", "messages.module.candidates.read"], module: "messages" },
  },
  onError: (dispatch: AppDispatch, data: RequestError) => void dispatch(showMessage({ type: "error", data })),
});

/**
 * Loads the candidates or employees with their chats, or the chats with unknown senders. An error does not replace the page (`background`).
 */
export const useChatList = (type: ChatType | undefined, { autoload = false } = {}) =>
  useLists({ list: type, autoload, relations: type === "unknown" ? ["account"] : ["chats", "messages"], background: true });

/** Returns the id of the chat with a new email, if the event contains it. */
export function chatOfNewEmail(event: unknown): Id | undefined {
  const { chat_id, chatId } = (event as { data?: { chat_id?: Id; chatId?: Id } | null } | null)?.data ?? {};
  return chat_id ?? chatId;
}

/** Loads the company's mailboxes. */
export const useMessagesAccountsList = declareList({
  key: "messages.accounts",
  path: "/messages/accounts",
  record: messageAccount,
  params: () => unordered,
});

/** An unsent email. */
export type EmailDraft = { message: string; files: AttachedFile[] };

/** Returns the unsent emails of a chat, which are saved until they are sent. */
export const useUnsentEmails = declareUnsent<EmailDraft>("letters");
