import { micromark } from "micromark";
import { gfm, gfmHtml } from "micromark-extension-gfm";
import { declareParser } from "../../engine/processPool.ts";
import { pageOf } from "./plainPage.ts";

const options = { extensions: [gfm()], htmlExtensions: [gfmHtml()] };

/** Never shown: the emails are sent as plain text instead. */
const errorMessage = "busy";

/** Converts the Markdown of emails to HTML documents. Runs in a separate process, which is stopped if a text takes too long. */
export const formatEmails = declareParser(import.meta.url, errorMessage, (texts: string[]) =>
  // Markdown only preserves line breaks after two spaces
  texts.map((text) => pageOf(micromark(text.replace(/\n/g, "  \n"), options))),
);
