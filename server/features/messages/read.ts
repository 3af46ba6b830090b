import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import PostalMime, { type Address } from "postal-mime";
import { message, messageChat } from "#common/records/message.ts";
import { declareReading } from "../../engine/heavy.ts";
import { plainPage } from "./plainPage.ts";
import { textIn } from "./textIn.ts";

/** What a mail file holds. What came along lies in files of its own, as if it had been sent to the service. */
export type Mail = {
  from: string;
  /** All to whom it went. */
  to: string[];
  subject: string;
  text: string;
  /** As the sender's program wrote it, or made of a plain text. */
  html: string;
  files: { name: string; type: string; size: number; path: string }[];
};

/** So much of a letter's HTML comes with each look at its chat; more goes along as a file. */
const mostHtml = 2 ** 18;
const mostFiles = 50;
const longest = message.fields.message.max;
const longestAddress = messageChat.fields.address.max;

const addressesOf = (addresses: (Address | undefined)[] = []): string[] =>
  addresses.flatMap((one) => (one?.group ? addressesOf(one.group) : one?.address ? [one.address] : []));

const unreadable = { en: "This is no mail", ua: "Це не лист", ru: "Это не письмо" };

/** Reads a mail file; what comes along is put into the folder `aside`. */
export const readMail = declareReading(
  import.meta.url,
  unreadable,
  async ({ path, aside }: { path: string; aside: string }): Promise<Mail> => {
    const mail = await PostalMime.parse(await readFile(path));
    const [from] = addressesOf([mail.from, mail.sender]);
    if (!from || from.length > longestAddress) throw new Error("It has no sender");
    if (mail.attachments.length > mostFiles) throw new Error("It has too many files");
    const parts = mail.attachments.map(({ filename, mimeType, content }, place) => ({
      name: filename || `${mimeType.split("/")[0] || "file"} ${place + 1}`,
      type: mimeType,
      content: new Uint8Array(content as ArrayBuffer),
    }));
    const { html = "", text = textIn(html) } = mail;
    const isLong = html.length > mostHtml;
    if (isLong) parts.push({ name: "mail.html", type: "text/html", content: new TextEncoder().encode(html) });
    if (text.length > longest) parts.push({ name: "mail.txt", type: "text/plain", content: new TextEncoder().encode(text) });
    const files: Mail["files"] = [];
    for (const [place, { content, ...named }] of parts.entries()) {
      const path = join(aside, String(place));
      await writeFile(path, content);
      files.push({ ...named, size: content.length, path });
    }
    return {
      from,
      to: addressesOf([...(mail.to ?? []), ...(mail.cc ?? []), ...(mail.bcc ?? []), { name: "", address: mail.deliveredTo ?? "" }]),
      subject: mail.subject ?? "",
      text: text.slice(0, longest),
      html: isLong || !html ? plainPage(text.slice(0, longest)) : html,
      files,
    };
  },
);
