import { calculated, choice, declareRecord, flag, json, link, links, many, moment, text, type RecordOf } from "../record.ts";

/** Connected mailbox for emails of the company. */
export const messageAccount = declareRecord("messageAccount", {
  /** Provider. */
  adapter: text({ required: true, default: "google" }),
  email: text({ required: true, max: 190, format: "email", folded: true }),
  status: text({ required: true, default: "authorized" }),
});

/** Kind of correspondent: candidate, colleague or unknown sender. */
export const chatTypes = ["candidates", "users", "unknown"] as const;
export type ChatType = (typeof chatTypes)[number];

export const chatStatuses = ["active", "archived"] as const;

/** Email thread between a mailbox and a correspondent. It remains after the deletion of either. */
export const messageChat = declareRecord(
  "messageChat",
  {
    name: text({ required: true, max: 190, folded: true }),
    type: choice(chatTypes, { required: true }),
    /** Email address of the correspondent. */
    address: text({ required: true, max: 190, folded: true }),
    accountId: link("messageAccount"),
    /** Whether a chat with an unknown sender was assigned to the person who has its address. It can be assigned again to another person. */
    isTakenOver: flag(),
    /** Address of its mailbox, kept after the mailbox was removed. */
    formerMailbox: text(),
    status: choice(chatStatuses, { required: true, default: "active" }),
    /** Time of the latest email, or of the chat's creation. */
    lastLetterAt: moment({ required: true }),
  },
  { candidates: links("candidate"), users: links("user"), messages: many("message", "chatId", "createdAt") },
  calculated<{
    /** List that contains only `address`. */
    email: string[];
  }>(),
);

export const messageStatuses = ["pending", "success", "error"] as const;
export type MessageStatus = (typeof messageStatuses)[number];

/** Email. */
export const message = declareRecord(
  "message",
  {
    chatId: link("messageChat", { required: true }),
    /** Text as typed, or the plain text of a received email. */
    message: text({ required: true, max: 20_000, trim: false }),
    /** Complete email as base64-encoded HTML. */
    messageRaw: text({ trim: false }),
    messageType: choice(["inbox", "sent"], { required: true }),
    from: text({ required: true }),
    to: text({ required: true }),
    /** Delivery status. */
    status: choice(messageStatuses, { required: true, default: "success" }),
    /** Author, or the user who moved a candidate to the step that sent it. */
    createdById: link("user"),
    /** Message-ID header, to which replies refer. */
    mailId: text(),
    /** Names of attachments that were too large to store. */
    missingFiles: json<string[]>({ required: true, default: [] }),
  },
  { files: links("file") },
);

export type MessageAccount = RecordOf<typeof messageAccount>;
export type MessageChat = RecordOf<typeof messageChat>;
export type Message = RecordOf<typeof message>;
