import type { Id } from "#common/api.ts";
import { chatTypes, messageAccount, messageChat, type ChatType, type MessageChat } from "#common/records/message.ts";
import { declareList } from "#core/entity/lists.ts";
import { joinsOf, type RecordInside, type RecordWith } from "#core/records/joined.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { get, patch, post, remove } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import type { RequestError } from "#core/requests/errors.ts";
import { useAppStore, type AppDispatch } from "#core/state/hooks.ts";
import { declareUnsent } from "#core/state/unsent.ts";
import type { AttachedFile } from "#features/files/public.ts";

const relations = ["account", "candidates", "users", "messages.files"] as const;
const joins = joinsOf("messageChat", relations);

/** A chat as its page shows it. */
export type ChatEntry = RecordWith<"messageChat", (typeof relations)[number]>;
export type EmailEntry = NonNullable<ChatEntry["messages"]>[number];
/** Somebody with whom letters are exchanged, as one row of the lists. */
export type ChatPerson = Pick<RecordInside<"user">, "id" | "name" | "avatar"> & { chattedAt?: string | null; chats?: MessageChat[] };

export type OutgoingEmail = { chat_id: Id; message: string; files: Id[] };
type NewChat = { name: string; account_id: Id; candidates?: Id[]; users?: Id[]; to: "candidates" | "users" };

export const {
  useRequests: useMessageRequests,
  useRequest: useMessageRequest,
  useResponse: useMessagesResponse,
  tell,
} = declareRequests(
  "messages.requests",
  {
    loadChat: (id: Id, signal) => get(["messages", "chats", id], { signal }),
    createChat: (chat: NewChat) => post(["messages", "chats"], chat),
    updateChat: ({ id, ...changes }: { id: Id; status: MessageChat["status"] }) => patch(["messages", "chats", id], changes),
    deleteChat: (id: Id) => remove(["messages", "chats", id]),
    create: (letter: OutgoingEmail) => post(["messages"], letter),
    /** The page elsewhere on which somebody lets the company use a mailbox. */
    authUrl: async () => (await get<string>(["messages", "google", "auth-url"])).result,
    connectAccount: (answer: { consent: string; email: string }) => post(["messages", "accounts"], answer),
    delete: (id: Id) => remove(["messages", "accounts", id]),
  },
  {
    tells: {
      create: ({ entities, result }) => String(entities.message![result]!.to),
      createChat: ({ entities, result }) => String(entities.messageChat![result]!.name),
      updateChat: ({ entities, result }) => String(entities.messageChat![result]!.name),
      deleteChat: ({ entities, result }) => String(entities.messageChat![result]!.name),
      delete: ({ entities, result }) => String(entities.messageAccount![result]!.email),
    },
  },
);

/** A chat with its letters and people, as far as it has been loaded. */
export const useChat = (id: Id | undefined) => useRecord<ChatEntry>("messageChat", id, joins);

/** Takes a deleted chat off all screens. */
export function useForgetChat() {
  const { dispatch } = useAppStore();
  return (id: Id) => void dispatch(forgetRecords({ kind: "messageChat", ids: [id] }));
}

const paths = { candidates: ["candidates", "common"], users: ["users", "common"], unknown: ["messages", "chats"] };
const whom = { candidates: { haveChat: true, status: "all" }, users: { haveChat: true, status: "all" }, unknown: { unknown: true } };

const useLists = declareList({
  key: "messages.lists",
  record: messageChat,
  path: (type) => paths[type as ChatType],
  params: (type) => whom[type as ChatType],
  relations: ["account"],
  paged: true,
  initial: { orderBy: "chattedAt" },
  saved: {
    of: chatTypes,
    properties: ["search"],
    when: { permissions: ["messages.module.users.read", "messages.module.candidates.read"], module: "messages" },
  },
  fail: (dispatch: AppDispatch, data: RequestError) => void dispatch(tell({ type: "error", data })),
});

/** Candidates and employees with whom something was written, each with their chats, or the chats with strangers. */
export const useChatList = (type: ChatType | undefined, autoload = false) =>
  useLists({ list: type, autoload, relations: [type === "unknown" ? "account" : "chats"], background: true });

/** The mailboxes through which the company writes. */
export const useMessagesAccountsList = declareList({ key: "messages.accounts", path: "/messages/accounts", record: messageAccount });

/** A letter that somebody writes. */
export type EmailDraft = { message: string; files: AttachedFile[] };

/** Letters that were refused, or left half written, wait with their chat until somebody takes them up again. */
export const useUnsentEmails = declareUnsent<EmailDraft>("letters");
