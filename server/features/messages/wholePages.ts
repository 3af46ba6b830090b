import { declareReading } from "../../engine/heavy.ts";
import { wholePage } from "./wholePage.ts";

/** Letters as they are stored, each as a page of which all words are shown. */
export const makeWhole = declareReading(import.meta.url, "busy", (letters: string[]) =>
  letters.map((raw) => {
    const html = Buffer.from(raw, "base64url").toString();
    const whole = wholePage(html);
    return whole === html ? raw : Buffer.from(whole).toString("base64url");
  }),
);
