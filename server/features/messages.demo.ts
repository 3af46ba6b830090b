// Chats of the demo company with candidates, employees and unknown senders.
import type { Id } from "#common/api.ts";
import { fillForRecipient } from "#common/letters.ts";
import { emailReceived, emailFailed } from "#common/notifications/messages.ts";
import { candidate } from "#common/records/candidate.ts";
import { file } from "#common/records/file.ts";
import { message, messageAccount, messageChat, type MessageStatus } from "#common/records/message.ts";
import { user } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import { fillCandidates } from "./candidates.demo.ts";
import { encoded, noteLatest, type Correspondent } from "./messages/letters.ts";
import { plainPage } from "./messages/plainPage.ts";
import { insertPastNotifications } from "./notifications.demo.ts";
import { fillUsers } from "./users.demo.ts";

/** Received letters are marked; all others were sent by the company. */
type Letter = string | { came: string; html?: string } | { text: string; files?: string[]; status?: MessageStatus };
type Talk = { about: string; letters: Letter[]; isArchived?: boolean };

const talks: Talk[] = [
  {
    about: "Your application",
    letters: [
      "Hello {{Name}},\n\nthank you for your application. We have read it with pleasure and would like to talk to you.\n\nWould **Thursday at 11:00** suit you?",
      { came: "Hello, Thursday is perfect. Shall I bring anything?" },
      { text: "Only yourself. Here is how to find us.", files: ["Way to the office"] },
    ],
  },
  {
    about: "Тестове завдання",
    letters: [
      { text: "Вітаємо, {{Name}}!\n\nНадсилаємо тестове завдання. На нього вистачить двох вечорів.", files: ["Test task"] },
      { came: "Дякую! Надішлю рішення до понеділка." },
    ],
  },
  {
    about: "Next steps",
    letters: [
      "Dear {{FullName}},\n\nit was good to meet you. These are the next steps:\n\n1. a talk with the team\n2. an afternoon in the workshop\n3. our offer",
      {
        came: "That sounds great. Is there a car park near the office?\n\nOn Monday you wrote:\n> These are the next steps",
        html: '<div dir="ltr">That sounds <b>great</b>. Is there a car park near the office?</div><blockquote>These are the next steps</blockquote>',
      },
    ],
  },
  {
    about: "Thank you for your time",
    isArchived: true,
    letters: ["Dear {{Name}},\n\nwe have decided to go on with somebody else this time. We would be glad to hear from you again."],
  },
];

const ofColleagues: Talk[] = [
  {
    about: "Papers for the new contract",
    letters: [
      "Hello {{Name}},\n\nplease have a look at the new contract and tell me if anything is unclear.",
      { came: "All clear, thank you!" },
    ],
  },
  { about: "Відпустка влітку", letters: ["{{Name}}, вітаю! Чи залишається ваша відпустка в липні?", { came: "Так, усе без змін." }] },
];

const strangers: [address: string, about: string, text: string][] = [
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
  demo.of(fillCandidates);
  const staff = demo.of(fillUsers);
  const [jobs, people] = ["jobs@vorkan.test", "people@vorkan.test"].map((email, place) => ({
    email,
    id: store.insert(messageAccount, { email, createdAt: demo.ago(300 - place) }),
  })) as [{ id: Id; email: string }, { id: Id; email: string }];
  const files = new Map(demo.files.filter(({ folders }) => folders[0] === "letters").map((found) => [found.record.name, found]));
  for (const { id, record } of files.values()) store.insert(file, { id, ...record, assignment: "file", createdAt: demo.ago(200) });

  /** Writes a chat whose last letter is this many days old. */
  function write(
    mailbox: { id: Id | null; email: string },
    to: Correspondent,
    talk: Talk,
    days: number,
    name = (text: string) => text,
  ): Id {
    const at = (place: number) => demo.ago(days + (talk.letters.length - 1 - place) * 1.3);
    const chatId = store.insert(messageChat, {
      name: talk.about,
      type: to.type,
      address: to.address,
      accountId: mailbox.id,
      status: talk.isArchived ? "archived" : "active",
      createdAt: at(0),
      lastLetterAt: at(talk.letters.length - 1),
    });
    if (to.id && to.type !== "unknown") store.addLinks(messageChat, chatId, to.type, [to.id]);
    for (const [place, letter] of talk.letters.entries()) {
      const isOwn = typeof letter === "string" || "text" in letter;
      const text = name(typeof letter === "string" ? letter : "text" in letter ? letter.text : letter.came);
      const id = store.insert(message, {
        chatId,
        message: text,
        messageRaw: encoded((typeof letter === "object" && "html" in letter && letter.html) || plainPage(text)),
        messageType: isOwn ? "sent" : "inbox",
        from: isOwn ? mailbox.email : to.address,
        to: isOwn ? to.address : mailbox.email,
        status: (typeof letter === "object" && "status" in letter && letter.status) || "success",
        createdAt: at(place),
      });
      for (const file of (typeof letter === "object" && "files" in letter && letter.files) || [])
        if (files.has(file)) store.addLinks(message, id, "files", [files.get(file)!.id]);
    }
    noteLatest(store, chatId);
    return chatId;
  }

  const applicants = store.find(candidate, "email IS NOT NULL AND status = 'active' ORDER BY _row LIMIT 40");
  const begun = applicants.map((person, place) => {
    const to = { type: "candidates", id: person.id, address: person.email! } as const;
    const fill = (text: string) => fillForRecipient(text, { candidates: [person], users: [] });
    if (place % 6 === 0) write(jobs, to, talks[(place + 1) % talks.length]!, 20 + place, fill);
    return { person, chatId: write(jobs, to, talks[place % talks.length]!, 0.1 + place * 0.9, fill) };
  });
  const [first, second, third] = applicants;
  if (second) {
    const letters = [{ text: "Hello, could you tell us when you can begin?", status: "error" as const }];
    const [to, subject] = [`fail.${second.email}`, "When you can begin"];
    const chat = write(jobs, { type: "candidates", id: second.id, address: to }, { about: subject, letters }, 0.5);
    const { id } = store.find(message, "chatId = ?", chat)[0]!;
    insertPastNotifications(demo, emailFailed, ["recruiter"], [[12, { id, type: "candidates", chat_id: chat, to, subject }]]);
  }
  if (third) {
    const old = { id: null, email: "office@vorkan.test" };
    write(
      old,
      { type: "candidates", id: third.id, address: third.email! },
      { about: "Open day last spring", letters: talks[0]!.letters },
      120,
    );
  }
  const colleagues = [...staff.values()].slice(5, 13).map(({ id }) => store.get(user, id)!);
  for (const [place, person] of colleagues.entries()) {
    const to = { type: "users", id: person.id, address: person.email } as const;
    write(people, to, ofColleagues[place % 2]!, 1 + place * 3, (text) => fillForRecipient(text, { candidates: [], users: [person] }));
  }
  for (const [place, [address, about, came]] of strangers.entries())
    write(place ? jobs : people, { type: "unknown", address }, { about, letters: [{ came }] }, 2 + place * 6);

  if (first)
    insertPastNotifications(
      demo,
      emailReceived,
      ["owner", "admin", "recruiter"],
      [[3, { type: "candidates", chat_id: begun[0]!.chatId, from: first.email!, subject: talks[0]!.about }]],
    );
}
