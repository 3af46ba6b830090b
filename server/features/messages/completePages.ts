import { declareParser } from "../../engine/processPool.ts";
import { completePage } from "./completePage.ts";

const errorMessage = "busy";

/** Converts stored emails to documents that show their full text. */
export const completePages = declareParser(import.meta.url, errorMessage, (emails: string[]) =>
  emails.map((raw) => {
    const html = Buffer.from(raw, "base64url").toString();
    const completed = completePage(html);
    return completed === html ? raw : Buffer.from(completed).toString("base64url");
  }),
);
