// Chats of the demo company with candidates, employees and unknown senders.
import type { Id } from "#common/api.ts";
import { fillForRecipient } from "#common/emailTemplates.ts";
import { emailReceived, emailFailed } from "#common/notifications/messages.ts";
import { candidate } from "#common/records/candidate.ts";
import { file } from "#common/records/file.ts";
import { message, messageAccount, messageChat, type MessageStatus } from "#common/records/message.ts";
import { user } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import { fillCandidates } from "./candidates.demo.ts";
import { encoded, storeLatestDate, type Correspondent } from "./messages/letters.ts";
import { plainPage } from "./messages/plainPage.ts";
import { insertPastNotifications } from "./notifications.demo.ts";
import { fillUsers } from "./users.demo.ts";

/** The company sent `text`, or received the email. */
type DemoEmail = { text?: string; received?: string; html?: string; files?: string[]; status?: MessageStatus };
/** Emails that are only a text were sent. */
type DemoChat = { subject: string; emails: (string | DemoEmail)[]; isArchived?: boolean };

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

const unknownSenders: [address: string, about: string, text: string][] = [
  [
    "office@oven-and-sons.test",
    "Catering for your summer party",
    "Good morning,\n\nwe still have the second Friday of the month. Shall we keep it for you?",
  ],
  ["m.haas@mail.test", "Do you take interns?", "Hello,\n\nI study design and look for a place for three months. Do you take interns?"],
  ["news@job-fair.test", "Job fair in autumn", "The list of exhibitors closes next week."],
];

export function fillMessages(demo: Demo): void {
  const { store } = demo;
  demo.resultOf(fillCandidates);
  const staff = demo.resultOf(fillUsers);
  const [jobs, people] = ["jobs@vorkan.test", "people@vorkan.test"].map((email, index) => ({
    email,
    id: store.insert(messageAccount, { email, createdAt: demo.ago(300 - index) }),
  })) as [{ id: Id; email: string }, { id: Id; email: string }];
  const files = new Map(demo.files.filter(({ folders }) => folders[0] === "letters").map((found) => [found.record.name, found]));
  for (const { id, record } of files.values()) store.insert(file, { id, ...record, assignment: "file", createdAt: demo.ago(200) });

  /** Adds a chat whose latest email is this many days old. */
  function addChat(
    mailbox: { id: Id | null; email: string },
    to: Correspondent,
    chat: DemoChat,
    days: number,
    insertName = (text: string) => text,
  ): Id {
    const sentAt = (index: number) => demo.ago(days + (chat.emails.length - 1 - index) * 1.3);
    const chatId = store.insert(messageChat, {
      name: chat.subject,
      type: to.type,
      address: to.address,
      accountId: mailbox.id,
      status: chat.isArchived ? "archived" : "active",
      createdAt: sentAt(0),
      lastLetterAt: sentAt(chat.emails.length - 1),
    });
    if (to.id && to.type !== "unknown") store.addLinks(messageChat, chatId, to.type, [to.id]);
    for (const [index, entry] of chat.emails.entries()) {
      const email: DemoEmail = typeof entry === "string" ? { text: entry } : entry;
      const isSent = email.received === undefined;
      const text = insertName(email.received ?? email.text!);
      const id = store.insert(message, {
        chatId,
        message: text,
        messageRaw: encoded(email.html ?? plainPage(text)),
        messageType: isSent ? "sent" : "inbox",
        from: isSent ? mailbox.email : to.address,
        to: isSent ? to.address : mailbox.email,
        status: email.status ?? "success",
        createdAt: sentAt(index),
      });
      for (const name of email.files ?? []) if (files.has(name)) store.addLinks(message, id, "files", [files.get(name)!.id]);
    }
    storeLatestDate(store, chatId);
    return chatId;
  }

  const applicants = store.find(candidate, "email IS NOT NULL AND status = 'active' ORDER BY _row LIMIT 40");
  const startedChats = applicants.map((person, index) => {
    const to = { type: "candidates", id: person.id, address: person.email! } as const;
    const fill = (text: string) => fillForRecipient(text, { candidates: [person], users: [] });
    if (index % 6 === 0) addChat(jobs, to, candidateChats[(index + 1) % candidateChats.length]!, 20 + index, fill);
    return { person, chatId: addChat(jobs, to, candidateChats[index % candidateChats.length]!, 0.1 + index * 0.9, fill) };
  });
  const [first, second, third] = applicants;
  if (second) {
    const emails = [{ text: "Hello, could you tell us when you can begin?", status: "error" as const }];
    const [to, subject] = [`fail.${second.email}`, "When you can begin"];
    const chatId = addChat(jobs, { type: "candidates", id: second.id, address: to }, { subject, emails }, 0.5);
    const { id } = store.find(message, "chatId = ?", chatId)[0]!;
    insertPastNotifications(demo, emailFailed, ["recruiter"], [[12, { id, type: "candidates", chat_id: chatId, to, subject }]]);
  }
  if (third) {
    const removedMailbox = { id: null, email: "office@vorkan.test" };
    addChat(
      removedMailbox,
      { type: "candidates", id: third.id, address: third.email! },
      { subject: "Open day last spring", emails: candidateChats[0]!.emails },
      120,
    );
  }
  const colleagues = [...staff.values()].slice(5, 13).map(({ id }) => store.get(user, id)!);
  for (const [index, person] of colleagues.entries()) {
    const to = { type: "users", id: person.id, address: person.email } as const;
    addChat(people, to, employeeChats[index % 2]!, 1 + index * 3, (text) => fillForRecipient(text, { candidates: [], users: [person] }));
  }
  for (const [index, [address, subject, received]] of unknownSenders.entries())
    addChat(index ? jobs : people, { type: "unknown", address }, { subject, emails: [{ received }] }, 2 + index * 6);

  if (first)
    insertPastNotifications(
      demo,
      emailReceived,
      ["owner", "admin", "recruiter"],
      [[3, { type: "candidates", chat_id: startedChats[0]!.chatId, from: first.email!, subject: candidateChats[0]!.subject }]],
    );
}
