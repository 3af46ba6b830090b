import { relative } from "node:path";
import { file } from "#common/records/file.ts";
import { message, type Message, type messageChat } from "#common/records/message.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Stored } from "../../engine/data/table.ts";
import type { Service } from "../../engine/service.ts";
import type { Tenant } from "../../engine/tenants.ts";

// The mail provider. No real one can be reached from here, so the outbox folder stands in for it. A connection to a real one
// replaces this module and the page on which a mailbox is connected.

/** Sends an email. Returns whether the provider accepted it. */
export function send(service: Service, tenant: Tenant, { name }: Stored<typeof messageChat>, email: Message): boolean {
  const { store } = tenant;
  // addresses such as "fail@example.com" let testers see a rejected email
  if (email.to.toLowerCase().startsWith("fail")) return false;
  const earlierEmails = store.all<{ mailId: string }>(
    "SELECT mailId FROM message WHERE chatId = ? AND id <> ? AND mailId IS NOT NULL ORDER BY createdAt DESC, _row DESC LIMIT 20",
    email.chatId,
    email.id,
  );
  const files = store.find(file, `id IN (SELECT linked FROM ${linkRows(message, "files")} WHERE owner = ?)`, email.id);
  service.outbox.send(tenant, {
    kind: "letter",
    id: email.id,
    sentAt: email.createdAt,
    from: email.from,
    to: email.to,
    subject: name,
    text: email.message,
    html: Buffer.from(email.messageRaw ?? "", "base64url").toString(),
    mailId: email.mailId!,
    follows: earlierEmails.map(({ mailId }) => mailId).toReversed(),
    files: files.map(({ id, name, originalName, mimetype }) => ({
      name: originalName ?? name,
      type: mimetype,
      path: relative(service.settings.data ?? "", service.fileStorage.pathOf(tenant, id)),
    })),
  });
  return true;
}
