/*
 * Fills a store with email chats. Candidates must exist beforehand, because their ids and
 * addresses are read once at the start. The chat goes in first, since its link to the candidate
 * and its messages need the new id.
 */
import type { Id } from "#common/api.ts";
import { message, messageAccount, messageChat } from "#common/records/message.ts";
import { day, minute } from "#server/engine/clock.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Creates chats with two emails each. 90 % of the chats are with candidates. */
export function insertChats(store: Store, count: number): void {
  const accountId = store.insert(messageAccount, { email: "bench@vorkan.test" });
  const candidates = store.all<{ id: Id; email: string }>("SELECT id, email FROM candidate WHERE email IS NOT NULL");
  const first = Date.now() - 365 * day;
  for (let index = 0; index < count; index += 1) {
    // Indexes 0, 10, 20 and so on get no person. If no candidate has an email, the remainder is
    // NaN and everybody becomes a stranger.
    const person = index % 10 ? candidates[(index * 7) % candidates.length] : undefined;
    // At five minutes apart, 100,000 chats span about 347 days, so none lies in the future.
    const lastLetterAt = new Date(first + index * 5 * minute).toISOString();
    const address = person?.email ?? `stranger${index}@mail.test`;
    const type = person ? "candidates" : "unknown";
    const chatId = store.insert(messageChat, { name: `Питання ${index}`, type, address, accountId, lastLetterAt });
    if (person) {
      store.run(`INSERT INTO "messageChat.candidates" (owner, linked) VALUES (?, ?)`, chatId, person.id);
      // Dates rise with the index, so a candidate with several chats keeps the latest date.
      store.run("UPDATE candidate SET chattedAt = ? WHERE id = ?", lastLetterAt, person.id);
    }
    // Without `messageRaw`, which a job would convert during the measurement.
    for (const messageType of ["sent", "inbox"] as const)
      store.insert(message, { chatId, messageType, message: "Hello", from: address, to: address, createdAt: lastLetterAt });
  }
}
