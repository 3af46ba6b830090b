// Chats of the demo company with candidates, employees and unknown senders.
import type { Id } from "#common/api.ts";
import { fillForRecipient } from "#common/emailTemplates.ts";
import { emailReceived, emailFailed } from "#common/notifications/messages.ts";
import { candidate } from "#common/records/candidate.ts";
import { file } from "#common/records/file.ts";
import { message, messageAccount, messageChat, type MessageStatus } from "#common/records/message.ts";
import { user } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import type { Stored } from "../engine/data/table.ts";
import { fillCandidates } from "./candidates.demo.ts";
import { encodeHtml, updateChattedAt, type Correspondent } from "./messages/letters.ts";
import { plainPage } from "./messages/plainPage.ts";
import { hoursAgo, insertPastNotifications } from "./notifications.demo.ts";
import { fillUsers } from "./users.demo.ts";

/** The company sent `text`, or the other person sent `received`. */
type DemoEmail = { text?: string; received?: string; html?: string; files?: string[]; status?: MessageStatus };
/** An email that is only a text was sent by the company. */
type DemoChat = { subject: string; emails: (string | DemoEmail)[]; isArchived?: boolean };
/** Mailbox of the company. Without an id, it has been removed. */
type Mailbox = { id: Id | null; email: string };

/**
 * Emails are listed from the oldest to the latest. Applicants get these chats in turn, and
 * `addCandidateChats` also uses the first entry on its own, for a notification and for the chat of
 * a removed mailbox. The names in `files` must equal those of demo files in the folder "letters":
 * a name without a match is left out silently.
 */
const candidateChats: DemoChat[] = [
  {
    subject: "Your application",
    emails: [
      "Hello {{Name}},\n\nthank you for your application. We have read it with pleasure and would like to talk to you.\n\nWould **Thursday at 11:00** suit you?",
      { received: "Hello, Thursday is perfect. Shall I bring anything?" },
      { text: "Only yourself. Here is how to find us.", files: ["Way to the office"] },
    ],
  },
  {
    subject: "Тестове завдання",
    emails: [
      { text: "Вітаємо, {{Name}}!\n\nНадсилаємо тестове завдання. На нього вистачить двох вечорів.", files: ["Test task"] },
      { received: "Дякую! Надішлю рішення до понеділка." },
    ],
  },
  {
    subject: "Next steps",
    emails: [
      "Dear {{FullName}},\n\nit was good to meet you. These are the next steps:\n\n1. a talk with the team\n2. an afternoon in the workshop\n3. our offer",
      {
        received: "That sounds great. Is there a car park near the office?\n\nOn Monday you wrote:\n> These are the next steps",
        html: '<div dir="ltr">That sounds <b>great</b>. Is there a car park near the office?</div><blockquote>These are the next steps</blockquote>',
      },
    ],
  },
  {
    subject: "Thank you for your time",
    isArchived: true,
    emails: ["Dear {{Name}},\n\nwe have decided to go on with somebody else this time. We would be glad to hear from you again."],
  },
];

/**
 * `addEmployeeChats` alternates between exactly two entries, so a third one would not appear until
 * the number there is changed too.
 */
const employeeChats: DemoChat[] = [
  {
    subject: "Papers for the new contract",
    emails: [
      "Hello {{Name}},\n\nplease have a look at the new contract and tell me if anything is unclear.",
      { received: "All clear, thank you!" },
    ],
  },
  { subject: "Відпустка влітку", emails: ["{{Name}}, вітаю! Чи залишається ваша відпустка в липні?", { received: "Так, усе без змін." }] },
];

/**
 * The position matters: the first sender writes to the mailbox for people, the others to the one
 * for jobs.
 */
const unknownSenders: [address: string, about: string, text: string][] = [
  [
    "office@oven-and-sons.test",
    "Catering for your summer party",
    "Good morning,\n\nwe still have the second Friday of the month. Shall we keep it for you?",
  ],
  ["m.haas@mail.test", "Do you take interns?", "Hello,\n\nI study design and look for a place for three months. Do you take interns?"],
  ["news@job-fair.test", "Job fair in autumn", "The list of exhibitors closes next week."],
];

const attachmentsOf = (demo: Demo) => demo.files.filter(({ folders }) => folders[0] === "letters");

/**
 * In days, which makes 31 hours and 12 minutes, so the emails of one chat have different times of
 * day.
 */
const daysBetweenEmails = 1.3;

/**
 * `mailbox` is the company's side of the chat and `to` the other person, also for emails that this
 * person sent.
 */
type ChatOptions = {
  mailbox: Mailbox;
  to: Correspondent;
  chat: DemoChat;
  /** Age of the latest email in days. */
  daysAgo: number;
  /** Replaces the placeholders of the texts. */
  fill?: (text: string) => string;
};

/**
 * Stores a chat with its link to the person, its emails and their files, and returns the id of the
 * chat. The files must already be stored under the ids of the demo, as `fillMessages` does before
 * it adds any chat.
 */
function addChat(demo: Demo, { mailbox, to, chat, daysAgo, fill = (text) => text }: ChatOptions): Id {
  const { store } = demo;
  // Counts back from the latest email. With three emails and `daysAgo` 0.1, the emails are 2.7,
  // 1.4 and 0.1 days old.
  const sentAt = (index: number) => demo.ago(daysAgo + (chat.emails.length - 1 - index) * daysBetweenEmails);
  const chatId = store.insert(messageChat, {
    name: chat.subject,
    type: to.type,
    address: to.address,
    accountId: mailbox.id,
    status: chat.isArchived ? "archived" : "active",
    createdAt: sentAt(0),
    lastLetterAt: sentAt(chat.emails.length - 1),
  });
  // The type of a known person is also the name of the relation, "candidates" or "users". Unknown
  // senders have no record to link, so only the address identifies them.
  if (to.id && to.type !== "unknown") store.addLinks(messageChat, chatId, to.type, [to.id]);
  for (const [index, entry] of chat.emails.entries()) {
    const email: DemoEmail = typeof entry === "string" ? { text: entry } : entry;
    // The presence of `received` decides the direction. It is compared with undefined, so an empty
    // received text would still count as an incoming email.
    const isSent = email.received === undefined;
    // Only the text goes through `fill`. An email with its own `html` is stored as written, so
    // placeholders there would remain visible.
    const text = fill(email.received ?? email.text!);
    const id = store.insert(message, {
      chatId,
      message: text,
      messageRaw: encodeHtml(email.html ?? plainPage(text)),
      messageType: isSent ? "sent" : "inbox",
      from: isSent ? mailbox.email : to.address,
      to: isSent ? to.address : mailbox.email,
      status: email.status ?? "success",
      createdAt: sentAt(index),
    });
    // For emails without files the optional call gives undefined, and the filter drops all
    // attachments.
    const attachments = attachmentsOf(demo).filter(({ record }) => email.files?.includes(record.name));
    for (const attachment of attachments) store.addLinks(message, id, "files", [attachment.id]);
  }
  updateChattedAt(store, chatId);
  return chatId;
}

function addCandidateChats(demo: Demo, mailbox: Mailbox): void {
  const { store } = demo;
  // The condition on the address is what permits `email!` below. There may be fewer than 40
  // applicants, or none.
  const applicants = store.find(candidate, "email IS NOT NULL AND status = 'active' ORDER BY _row LIMIT 40");
  const chatIds = applicants.map((person, index) => {
    const to = { type: "candidates", id: person.id, address: person.email! } as const;
    const fill = (text: string) => fillForRecipient(text, { candidates: [person], users: [] });
    const chatAt = (position: number) => candidateChats[position % candidateChats.length]!;
    // With 40 applicants these are the seven at 0, 6, 12 and so on up to 36. The older chat takes
    // the next entry of the list, so the two chats of a person have different subjects. At 36 it
    // is 56 days old and the newer one 32.5, so the order holds throughout.
    const hasOlderChat = index % 6 === 0;
    if (hasOlderChat) addChat(demo, { mailbox, to, chat: chatAt(index + 1), daysAgo: 20 + index, fill });
    return addChat(demo, { mailbox, to, chat: chatAt(index), daysAgo: 0.1 + index * 0.9, fill });
  });
  // Each of the three can be missing if there are few candidates, hence the checks. The three show
  // different situations: a notification, a failed email and a removed mailbox.
  const [first, second, third] = applicants;
  if (first) {
    // `chatIds` holds the newer chat of each applicant, so the notification opens that one,
    // although the first applicant also has an older chat.
    const received = { type: "candidates", chat_id: chatIds[0]!, from: first.email!, subject: candidateChats[0]!.subject } as const;
    insertPastNotifications(demo, emailReceived, ["owner", "admin", "recruiter"], [hoursAgo(3, received)]);
  }
  if (second) addFailedEmail(demo, mailbox, second);
  if (third) {
    // The chat is stored without an account, but the address still appears as the sender of its
    // emails.
    const removedMailbox = { id: null, email: "office@vorkan.test" };
    const to = { type: "candidates", id: third.id, address: third.email! } as const;
    const chat = { subject: "Open day last spring", emails: candidateChats[0]!.emails };
    addChat(demo, { mailbox: removedMailbox, to, chat, daysAgo: 120 });
  }
}

/**
 * Nothing is sent here: the status "error" is stored directly, together with the notification that
 * a failure would cause. The address begins with "fail", like those that the simulated mail
 * provider rejects.
 */
function addFailedEmail(demo: Demo, mailbox: Mailbox, recipient: Stored<typeof candidate>): void {
  const subject = "When you can begin";
  // `as const` keeps the type of the status at "error". As a plain string it would not fit
  // `MessageStatus`.
  const emails = [{ text: "Hello, could you tell us when you can begin?", status: "error" as const }];
  const to = { type: "candidates", id: recipient.id, address: `fail.${recipient.email}` } as const;
  const chatId = addChat(demo, { mailbox, to, chat: { subject, emails }, daysAgo: 0.5 });
  // The chat was just created with a single email, so the first match is the failed one.
  const { id } = demo.store.find(message, "chatId = ?", chatId)[0]!;
  const failed = { id, type: to.type, chat_id: chatId, to: to.address, subject };
  insertPastNotifications(demo, emailFailed, ["recruiter"], [hoursAgo(12, failed)]);
}

function addEmployeeChats(demo: Demo, mailbox: Mailbox): void {
  // Takes the sixth to the thirteenth employee, at most eight. The result of `fillUsers` supplies
  // the ids, and the full records are read from the store for the address and the placeholders.
  const colleagues = [...demo.resultOf(fillUsers).values()].slice(5, 13).map(({ id }) => demo.store.get(user, id)!);
  for (const [index, person] of colleagues.entries()) {
    const to = { type: "users", id: person.id, address: person.email } as const;
    const fill = (text: string) => fillForRecipient(text, { candidates: [], users: [person] });
    // The chats are 1, 4, 7 and up to 22 days old.
    addChat(demo, { mailbox, to, chat: employeeChats[index % 2]!, daysAgo: 1 + index * 3, fill });
  }
}

/**
 * The order counts: candidates first, then the mailboxes and files, and the chats last, since they
 * refer to all of these.
 */
export function fillMessages(demo: Demo): void {
  const { store } = demo;
  // the chats need existing candidates
  demo.resultOf(fillCandidates);
  const addMailbox = (email: string, days: number): Mailbox => ({
    id: store.insert(messageAccount, { email, createdAt: demo.ago(days) }),
    email,
  });
  const jobs = addMailbox("jobs@vorkan.test", 300);
  const people = addMailbox("people@vorkan.test", 299);
  // The files keep the ids that they have in the demo, because `addChat` links emails to files by
  // these ids.
  for (const { id, record } of attachmentsOf(demo)) store.insert(file, { id, ...record, assignment: "file", createdAt: demo.ago(200) });
  addCandidateChats(demo, jobs);
  addEmployeeChats(demo, people);
  for (const [index, [address, subject, received]] of unknownSenders.entries()) {
    const chat = { subject, emails: [{ received }] };
    // No `fill` is passed, as there is no person whose name could replace a placeholder. The
    // emails are 2, 8 and 14 days old.
    addChat(demo, { mailbox: index === 0 ? people : jobs, to: { type: "unknown", address }, chat, daysAgo: 2 + index * 6 });
  }
}
