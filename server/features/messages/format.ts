import { micromark } from "micromark";
import { gfm, gfmHtml } from "micromark-extension-gfm";
import { declareParser } from "../../engine/processPool.ts";
import { pageOf } from "./plainPage.ts";

const options = { extensions: [gfm()], htmlExtensions: [gfmHtml()] };

const errorMessage = "busy";

/** Converts the Markdown of emails to HTML documents. Runs in a separate process, since a text can be made to take very long. */
export const formatEmails = declareParser(import.meta.url, errorMessage, (texts: string[]) =>
  // Markdown only preserves line breaks after two spaces
  texts.map((text) => pageOf(micromark(text.replace(/\n/g, "  \n"), options))),
);
