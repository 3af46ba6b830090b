import { declareParser } from "../../engine/processPool.ts";
import { toFullDocument } from "./toFullDocument.ts";

/** Only reported, since no user waits for the result. */
const errorMessage = "busy";

/** Applies `toFullDocument` to emails that are encoded as in the database. */
export const toFullDocuments = declareParser(import.meta.url, errorMessage, (emails: string[]) =>
  emails.map((raw) => {
    const html = Buffer.from(raw, "base64url").toString();
    const completed = toFullDocument(html);
    return completed === html ? raw : Buffer.from(completed).toString("base64url");
  }),
);
