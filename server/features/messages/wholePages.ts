import { declareReading } from "../../engine/heavy.ts";
import { wholePage } from "./wholePage.ts";

/** Converts stored letters to documents that show their full text. */
export const makeWhole = declareReading(import.meta.url, "busy", (letters: string[]) =>
  letters.map((raw) => {
    const html = Buffer.from(raw, "base64url").toString();
    const whole = wholePage(html);
    return whole === html ? raw : Buffer.from(whole).toString("base64url");
  }),
);
