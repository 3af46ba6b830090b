import { randomUUID } from "node:crypto";
import { mkdirSync } from "node:fs";
import { copyFile, mkdir, readdir, rename, rm, stat } from "node:fs/promises";
import { join } from "node:path";
import type { Id } from "#common/api.ts";
import { emailReceived, emailFailed } from "#common/notifications/messages.ts";
import { candidate } from "#common/records/candidate.ts";
import { message, messageAccount, messageChat, type Message, type MessageAccount, type MessageStatus } from "#common/records/message.ts";
import type { Cause } from "../../engine/call.ts";
import { second } from "../../engine/clock.ts";
import { findByEmail } from "../../engine/data/findByEmail.ts";
import { createNotifier } from "../../engine/notifications.ts";
import { HttpError } from "../../engine/httpError.ts";
import { isDiskFull } from "../../engine/reserve.ts";
import type { Service } from "../../engine/service.ts";
import type { Tenant } from "../../engine/tenants.ts";
import { idFrom } from "../../engine/writing.ts";
import { broadcastCandidate } from "../candidates/public.ts";
import { storeFiles } from "../files/public.ts";
import { broadcastUser, userByEmail } from "../users/public.ts";
import { formatEmails } from "./format.ts";
import { insertEmail, chatOfMail, encodeHtml, peopleOf, type Correspondent } from "./letters.ts";
import { send } from "./provider.ts";
import { readMail, type Mail } from "./read.ts";
import { canReadChat } from "./permissions.ts";

/** @internal */
export const emailNotifier = createNotifier(emailReceived, ({ chat_id }, { person, store }) => canReadChat(person, { id: chat_id }, store));

const failureNotifier = createNotifier(emailFailed);

/** Checks whether the same email can succeed later, as after a full disk. The status 422 means that the email itself is invalid. */
export const isTemporaryError = (error: unknown) => isDiskFull(error) || (error instanceof HttpError && error.status !== 422);

/** Notifies the open pages of users who may read a chat. */
function broadcastToReaders({ service, tenant }: Cause, name: string, data: { id: Id; status?: MessageStatus }, chatId: Id): void {
  service.events.send(tenant, name, { data }, (person) => canReadChat(person, { id: chatId }, tenant.store));
}

/** Broadcasts changes to the people of a chat, since their pages list it. */
export function broadcastPeople(cause: Cause, { candidates, users }: ReturnType<typeof peopleOf>): void {
  for (const id of candidates) broadcastCandidate(cause, id);
  for (const id of users) broadcastUser(cause, id);
}

/** Notifies pages after an email was sent or received, since the chat and its people move to the top of lists. */
function broadcastChat(cause: Cause, id: Id): void {
  broadcastToReaders(cause, "messages:chats.update", { id }, id);
  broadcastPeople(cause, peopleOf(cause.tenant.store, id));
}

/** Converts the Markdown of emails to HTML. If that fails or takes too long, returns the stored HTML of their plain text. */
async function toHtml(service: Service, emails: Message[]): Promise<(string | null)[]> {
  try {
    const documents = await formatEmails(
      { service },
      emails.map((email) => email.message),
    );
    return documents.map(encodeHtml);
  } catch (error) {
    if (isTemporaryError(error)) throw error;
    return emails.map(({ messageRaw }) => messageRaw);
  }
}

/** Stores whether an email was sent, and notifies its author if it failed. */
function finishSending({ service, tenant }: Cause, id: Id, status: MessageStatus): void {
  const { store } = tenant;
  store.transaction(() => {
    const email = store.get(message, id)!;
    const chat = store.get(messageChat, email.chatId)!;
    store.update(message, id, { status });
    const failed = { id, type: chat.type, chat_id: chat.id, to: email.to, subject: chat.name };
    if (status === "error" && email.createdById) failureNotifier.send({ service, tenant }, failed, [email.createdById]);
    broadcastToReaders({ service, tenant }, "messages:common.update", { id, status }, chat.id);
    // also makes pages load a chat that a hiring step has just created
    broadcastChat({ service, tenant }, chat.id);
  });
}

function sendOne({ service, tenant }: Cause, id: Id, messageRaw: string | null): void {
  const { store } = tenant;
  // the email may have been deleted meanwhile, with its chat
  const stored = store.get(message, id);
  if (stored?.status !== "pending") return;
  const changes = { messageRaw, mailId: `${id}@${stored.from.split("@").at(-1)}` };
  store.update(message, id, changes);
  const isAccepted = send(service, tenant, store.get(messageChat, stored.chatId)!, { ...stored, ...changes });
  finishSending({ service, tenant }, id, isAccepted ? "success" : "error");
}

/** Sends emails that are at least a second old, so that their author sees them in the queue first. @internal */
export async function sendQueued(service: Service): Promise<void> {
  for (const tenant of service.tenants.all()) {
    const { store } = tenant;
    if (tenant.demoLoading) continue;
    const now = service.clock.now();
    const latestTime = new Date(now.getTime() - second).toISOString();
    // emails dated in the future are due too: the clock was set back after they were written
    const dueCondition = "status = 'pending' AND (createdAt <= ? OR createdAt > ?) ORDER BY createdAt, _row LIMIT 100";
    const emails = store.find(message, dueCondition, latestTime, now.toISOString());
    if (emails.length === 0) continue;
    const htmlContents = await toHtml(service, emails);
    for (const [index, { id }] of emails.entries())
      try {
        store.transaction(() => sendOne({ service, tenant }, id, htmlContents[index]!));
      } catch (error) {
        if (isTemporaryError(error)) throw error;
        service.report(error);
        finishSending({ service, tenant }, id, "error");
      }
  }
}

/** Returns the sender for an address: an employee, else a candidate, else unknown. */
function senderOf({ store }: Tenant, address: string): Correspondent {
  const employee = userByEmail(store, address);
  if (employee) return { type: "users", id: employee.id, address };
  const [match] = findByEmail(store, candidate, address, "status = 'active' DESC, updatedAt DESC");
  return match ? { type: "candidates", id: match.id, address } : { type: "unknown", address };
}

type Mailbox = { tenant: Tenant; account: MessageAccount };

const mailboxesOf = (service: Service, addresses: string[]): Mailbox[] =>
  service.tenants.all().flatMap((tenant) => {
    const accounts = addresses.flatMap((address) => findByEmail(tenant.store, messageAccount, address));
    return [...new Map(accounts.map((account) => [account.id, account])).values()].map((account) => ({ tenant, account }));
  });

/** Derives an email's id from its file, so that an email that was stored before the service was killed is not stored again. */
const idOf = (file: string, mailbox: Id): Id => idFrom(`${file} ${mailbox}`);

/** Stores attachments. Returns undefined if one of them is refused, for example because the company's storage is full. */
async function storeAttachments(service: Service, tenant: Tenant, files: Mail["files"]): Promise<Id[] | undefined> {
  const uploads = await Promise.all(
    files.map(async (attachment) => {
      // storing moves the file, but several mailboxes may receive the same email
      const path = `${attachment.path}.${randomUUID()}`;
      await copyFile(attachment.path, path);
      return { ...attachment, path };
    }),
  );
  try {
    return uploads.length > 0 ? await storeFiles({ service, tenant, store: tenant.store, uploads }, { assignment: "file" }) : [];
  } catch (error) {
    if (error instanceof HttpError && error.status === 422) return undefined;
    throw error;
  }
}

/** Makes references to embedded pictures, such as "cid:logo@example.com", refer to the stored files. */
function withPictures(html: string, files: Mail["files"], ids: Id[]): string {
  const idsByContentId = new Map(files.map(({ contentId }, index) => [contentId, ids[index]]));
  return html.replace(/cid:([^\s"'<>()&]+)/g, (reference, contentId: string) =>
    idsByContentId.get(contentId) ? `cid:${idsByContentId.get(contentId)}` : reference,
  );
}

/** Returns an email's date, or now if it has none or one in the future. */
function dateOf({ writtenAt }: Mail, now: Date): string {
  const date = new Date(writtenAt ?? "");
  return (date <= now ? date : now).toISOString();
}

/**
 * Adds an email to its chat and notifies pages. Returns whether it was stored with all its attachments. Missing ones are added when the
 * same `file` is received again.
 */
async function receive(service: Service, { tenant, account }: Mailbox, mail: Mail, file: string): Promise<boolean> {
  const { store } = tenant;
  const id = idOf(file, account.id);
  const existing = store.get(message, id);
  if (existing?.missingFiles.length === 0) return true;
  const files = await storeAttachments(service, tenant, mail.files);
  const content = {
    messageRaw: encodeHtml(withPictures(mail.html, mail.files, files ?? [])),
    missingFiles: files ? [] : mail.files.map(({ name }) => name),
  };
  if (existing) {
    store.transaction(() => {
      store.update(message, id, content);
      store.addLinks(message, id, "files", files ?? []);
      broadcastChat({ service, tenant }, existing.chatId);
    });
    return !!files;
  }
  store.transaction(() => {
    const chat = chatOfMail(store, account.id, senderOf(tenant, mail.from), mail);
    insertEmail(store, {
      id,
      chatId: chat.id,
      message: mail.text,
      ...content,
      messageType: "inbox",
      from: mail.from,
      to: account.email,
      status: "success",
      mailId: mail.id,
      createdAt: dateOf(mail, store.now()),
    });
    store.addLinks(message, id, "files", files ?? []);
    broadcastChat({ service, tenant }, chat.id);
    emailNotifier.sendToAll({ service, tenant }, { type: chat.type, chat_id: chat.id, from: mail.from, subject: chat.name });
  });
  return !!files;
}

/** Delivers a mail to all its recipients' mailboxes. Returns whether each of them stored it completely. */
async function deliver(service: Service, mail: Mail, file: string): Promise<boolean> {
  const mailboxes = mailboxesOf(service, mail.to);
  let isComplete = mailboxes.length > 0;
  for (const mailbox of mailboxes)
    try {
      if (!(await receive(service, mailbox, mail, file))) isComplete = false;
    } catch (error) {
      if (isTemporaryError(error)) throw error;
      // a failure in one company does not affect the others
      service.report(error);
      isComplete = false;
    }
  return isComplete;
}

/** Imports the mail files of a folder. Moves those that cannot be imported to its folder "unknown", so that no mail is lost. */
export async function importMail(service: Service, folder: string): Promise<void> {
  // mails wait while the data of a company is being replaced, since they could be lost with the old data
  if (service.tenants.all().some(({ demoLoading }) => demoLoading)) return;
  const names = (await readdir(folder)).filter((name) => name.toLowerCase().endsWith(".eml")).toSorted();
  for (const name of names) {
    const path = join(folder, name);
    // a file that was moved to "unknown" and put back starts with a timestamp
    const originalName = name.replace(/^\d{13} /, "");
    const { ctimeMs, mtimeMs, size } = await stat(path);
    const isBeingWritten = Date.now() - ctimeMs < second / 2;
    if (isBeingWritten) continue;
    const attachmentFolder = service.fileStorage.newUploadPath();
    await mkdir(attachmentFolder);
    let isDelivered = false;
    try {
      // a mail can be larger than its attachments, which it encodes as text
      if (size <= 2 * service.settings.maxFileSize) {
        isDelivered = await deliver(service, await readMail({ service }, { path, attachmentFolder }), `${originalName} ${mtimeMs}`);
      }
    } catch (error) {
      if (isTemporaryError(error)) throw error;
      service.report(new Error(`The mail "${name}" could not be imported`, { cause: error }));
    } finally {
      await rm(attachmentFolder, { recursive: true, force: true });
    }
    if (isDelivered) await rm(path);
    else {
      mkdirSync(join(folder, "unknown"), { recursive: true });
      // the timestamp distinguishes files with the same name
      await rename(path, join(folder, "unknown", `${Date.now()} ${originalName}`));
    }
  }
}

/** Repeats a task every second, unless it is still running. Returns a function that stops it. */
function startLoop(service: Service, work: () => Promise<void>): () => Promise<void> {
  let running: Promise<void> | undefined;
  const timer = setInterval(() => {
    running ??= work()
      .catch((error: unknown) => {
        if (!isTemporaryError(error)) service.report(error);
      })
      .finally(() => (running = undefined));
  }, second).unref();
  return async () => {
    clearInterval(timer);
    await running;
  };
}

/** Sends and receives emails while the service runs. A slow import does not delay outgoing emails. */
export function startMailLoop(service: Service): () => Promise<void> {
  const { data } = service.settings;
  const folder = data && join(data, "inbox");
  if (folder) mkdirSync(folder, { recursive: true, mode: 0o700 });
  const stops = [startLoop(service, () => sendQueued(service)), ...(folder ? [startLoop(service, () => importMail(service, folder))] : [])];
  return async () => void (await Promise.all(stops.map((stop) => stop())));
}
