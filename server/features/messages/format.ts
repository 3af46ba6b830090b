import { micromark } from "micromark";
import { gfm, gfmHtml } from "micromark-extension-gfm";
import { declareReading } from "../../engine/heavy.ts";
import { pageOf } from "./plainPage.ts";

const options = { extensions: [gfm()], htmlExtensions: [gfmHtml()] };

/** Letters with their headings, lists and links, as documents. It is done apart, since a text can be made to take very long. */
export const formatEmails = declareReading(import.meta.url, "busy", (texts: string[]) =>
  // people expect each line to stay one
  texts.map((text) => pageOf(micromark(text.replace(/\n/g, "  \n"), options))),
);
