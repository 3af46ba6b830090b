import { calculated, choice, declareRecord, flag, json, link, links, many, moment, text, type RecordOf } from "../record.ts";

/** A mailbox elsewhere through which the company writes to people. */
export const messageAccount = declareRecord("messageAccount", {
  /** Who keeps it. */
  adapter: text({ required: true, default: "google" }),
  email: text({ required: true, max: 190, format: "email", folded: true }),
  status: text({ required: true, default: "authorized" }),
});

/** With whom somebody writes: with candidates, with colleagues, or with strangers. */
export const chatTypes = ["candidates", "users", "unknown"] as const;
export type ChatType = (typeof chatTypes)[number];

export const chatStatuses = ["active", "archived"] as const;

/** Letters about one thing between a mailbox and somebody. It outlives both. */
export const messageChat = declareRecord(
  "messageChat",
  {
    name: text({ required: true, max: 190, folded: true }),
    type: choice(chatTypes, { required: true }),
    /** Where the letters go, and come from. */
    address: text({ required: true, max: 190, folded: true }),
    accountId: link("messageAccount"),
    /** It was begun by a stranger, and belongs to whoever has that address. */
    isTakenOver: flag(),
    /** The address of its mailbox, where that was removed. */
    formerMailbox: text(),
    status: choice(chatStatuses, { required: true, default: "active" }),
    /** When the latest letter came or went; of an empty chat, when it was begun. */
    lastLetterAt: moment({ required: true }),
  },
  { candidates: links("candidate"), users: links("user"), messages: many("message", "chatId", "createdAt") },
  calculated<{ email: string[] }>(),
);

export const messageStatuses = ["pending", "success", "error"] as const;
export type MessageStatus = (typeof messageStatuses)[number];

/** One letter. */
export const message = declareRecord(
  "message",
  {
    chatId: link("messageChat", { required: true }),
    /** As it was typed, or what a received one says in plain words. */
    message: text({ required: true, max: 20_000, trim: false }),
    /** The whole letter as HTML, in base64 for addresses. */
    messageRaw: text({ trim: false }),
    messageType: choice(["inbox", "sent"], { required: true }),
    from: text({ required: true }),
    to: text({ required: true }),
    /** How the sending went. */
    status: choice(messageStatuses, { required: true, default: "success" }),
    /** Who wrote it, or took a candidate to the step that did. */
    createdById: link("user"),
    /** What mail programs call it, by which an answer says what it answers. */
    mailId: text(),
    /** The names of files that came along and found no room. */
    missingFiles: json<string[]>({ required: true, default: [] }),
  },
  { files: links("file") },
);

export type MessageAccount = RecordOf<typeof messageAccount>;
export type MessageChat = RecordOf<typeof messageChat>;
export type Message = RecordOf<typeof message>;
