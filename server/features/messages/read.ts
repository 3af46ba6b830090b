import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import PostalMime, { type Address } from "postal-mime";
import { hideLinkTokens } from "#common/linkTokens.ts";
import { message, messageChat } from "#common/records/message.ts";
import { declareParser } from "../../engine/processPool.ts";
import { readCyrillic } from "./cyrillic.ts";
import { plainPage } from "./plainPage.ts";
import { htmlToText } from "./htmlToText.ts";
import { toFullDocument } from "./toFullDocument.ts";

/** The content of a mail file. Attachments are stored as files, as if they had been uploaded. */
export type Mail = {
  /** The message id. */
  id: string | null;
  /** Message ids of the earlier emails in the conversation. */
  repliesTo: string[];
  /** The date given by the sender. */
  writtenAt?: string;
  from: string;
  /** All recipients. */
  to: string[];
  subject: string;
  text: string;
  /** The sender's HTML, or HTML made from plain text. */
  html: string;
  /** The HTML refers to embedded pictures by `contentId`. */
  files: { name: string; type: string; size: number; path: string; contentId?: string }[];
};

/** Maximum length of HTML that is loaded with each view of a chat; longer emails are attached as a file. */
const maxHtmlLength = 2 ** 18;
const maxFiles = 50;
const maxTextLength = message.fields.message.max;
const maxAddressLength = messageChat.fields.address.max;

const addressesOf = (addresses: (Address | undefined)[] = []): string[] =>
  addresses.flatMap((one) => {
    if (one?.group) return addressesOf(one.group);
    return one?.address ? [one.address] : [];
  });

/** Returns the last 100 message ids of a header: "<1@example.com> <2@example.com>". */
const idsIn = (header = ""): string[] => [...header.matchAll(/<([^<>\s]+)>/g)].map(([, id]) => id!).slice(-100);

/** Checks whether a mail contains text without a declared encoding. */
function lacksEncoding(source: Buffer): boolean {
  // long headers continue on the next line after a space
  const headers = source.toString("latin1").match(/^content-type:.*(\r?\n[ \t].*)*/gim) ?? [];
  const textHeaders = headers.filter((header) => /^content-type:\s*text\//i.test(header));
  return headers.length === 0 || textHeaders.some((header) => !/charset/i.test(header));
}

/** File extensions that differ from the second half of the MIME type. */
const extensions: Record<string, string> = {
  jpeg: "jpg",
  "svg+xml": "svg",
  plain: "txt",
  calendar: "ics",
  rfc822: "eml",
  mpeg: "mp3",
  msword: "doc",
  "vnd.ms-excel": "xls",
  "vnd.openxmlformats-officedocument.wordprocessingml.document": "docx",
  "vnd.openxmlformats-officedocument.spreadsheetml.sheet": "xlsx",
};

/** Returns a name for an attachment that has none: "image 2.png". */
function nameFor(mimeType: string, index: number): string {
  const [kind, type = ""] = mimeType.toLowerCase().split("/");
  const extension = extensions[type] ?? (/^[a-z0-9]{2,4}$/.test(type) ? type : "");
  return `${kind || "file"} ${index + 1}${extension && `.${extension}`}`;
}

const unreadable = { en: "This is no mail", ua: "Це не лист", ru: "Это не письмо" };

/** Parses a mail file and puts its attachments into a folder. */
export const readMail = declareParser(
  import.meta.url,
  unreadable,
  async ({ path, attachmentFolder }: { path: string; attachmentFolder: string }): Promise<Mail> => {
    const source = await readFile(path);
    const mail = await PostalMime.parse(source);
    const [from] = addressesOf([mail.from, mail.sender]);
    if (!from || from.length > maxAddressLength) throw new Error("It has no sender");
    if (mail.attachments.length > maxFiles) throw new Error("It has too many files");
    const attachments: { name: string; type: string; content: Uint8Array; contentId?: string }[] = mail.attachments.map(
      ({ filename, mimeType, content, contentId }, index) => ({
        name: filename || nameFor(mimeType, index),
        type: mimeType,
        content: new Uint8Array(content as ArrayBuffer),
        contentId: idsIn(contentId)[0],
      }),
    );
    const decode = lacksEncoding(source) ? readCyrillic : (text: string) => text;
    const html = decode(mail.html ?? "");
    const text = decode(mail.text ?? htmlToText(html)).trimEnd();
    const isLong = html.length > maxHtmlLength;
    // a file is the same for all readers, so that it must not contain links that some of them may not see
    const attachText = (name: string, type: string, content: string) =>
      attachments.push({ name, type, content: new TextEncoder().encode(hideLinkTokens(content)) });
    if (isLong) attachText("mail.html", "text/html", html);
    if (text.length > maxTextLength) attachText("mail.txt", "text/plain", text);
    const files: Mail["files"] = [];
    for (const [index, { content, ...details }] of attachments.entries()) {
      const path = join(attachmentFolder, String(index));
      await writeFile(path, content);
      files.push({ ...details, size: content.length, path });
    }
    // subjects have their own encoding, which older programs do not declare
    const lacksSubjectEncoding = mail.headerLines.some(({ key, line }) => key === "subject" && /[^\0-\x7f]/.test(line));
    return {
      id: idsIn(mail.messageId)[0] ?? null,
      repliesTo: idsIn(`${mail.references ?? ""} ${mail.inReplyTo ?? ""}`),
      writtenAt: mail.date,
      from,
      to: addressesOf([...(mail.to ?? []), ...(mail.cc ?? []), ...(mail.bcc ?? []), { name: "", address: mail.deliveredTo ?? "" }]),
      subject: lacksSubjectEncoding ? readCyrillic(mail.subject ?? "") : (mail.subject ?? ""),
      text: text.slice(0, maxTextLength),
      html: isLong || !html ? plainPage(text.slice(0, maxTextLength)) : toFullDocument(html),
      files,
    };
  },
);
