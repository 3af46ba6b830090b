import { relative } from "node:path";
import { file } from "#common/records/file.ts";
import { message, type Message, type messageChat } from "#common/records/message.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Stored } from "../../engine/data/table.ts";
import type { Service } from "../../engine/service.ts";
import type { Tenant } from "../../engine/tenants.ts";

// The mail provider. No real one can be reached from here, so the outbox folder stands in for it. A connection to a real one
// replaces this module and the page on which a mailbox is connected.

/** Sends a letter. Returns whether the provider accepted it. */
export function send(service: Service, tenant: Tenant, { name }: Stored<typeof messageChat>, letter: Message): boolean {
  const { store } = tenant;
  // lets testers see a rejected letter
  if (letter.to.toLowerCase().startsWith("fail")) return false;
  const earlierLetters = store.all<{ mailId: string }>(
    "SELECT mailId FROM message WHERE chatId = ? AND id <> ? AND mailId IS NOT NULL ORDER BY createdAt DESC, _row DESC LIMIT 20",
    letter.chatId,
    letter.id,
  );
  const files = store.find(file, `id IN (SELECT linked FROM ${linkRows(message, "files")} WHERE owner = ?)`, letter.id);
  service.outbox.send(tenant, {
    kind: "letter",
    id: letter.id,
    sentAt: letter.createdAt,
    from: letter.from,
    to: letter.to,
    subject: name,
    text: letter.message,
    html: Buffer.from(letter.messageRaw ?? "", "base64url").toString(),
    mailId: letter.mailId!,
    follows: earlierLetters.map(({ mailId }) => mailId).toReversed(),
    files: files.map(({ id, name, originalName, mimetype }) => ({
      name: originalName ?? name,
      type: mimetype,
      path: relative(service.settings.data ?? "", service.fileStorage.pathOf(tenant, id)),
    })),
  });
  return true;
}
