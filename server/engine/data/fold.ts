import { foldText } from "#common/foldText.ts";

// Sort keys for text, since SQLite compares bytes and only folds ASCII.

/** Increase after every change of the keys, so that stored ones are updated. */
export const foldVersion = 2;

const alphabet = "абвгґдеєжзиіїйклмнопрстуфхцчшщъыьэюя";

/** Maps Cyrillic letters to characters in alphabetical order, from an unused Unicode block. */
const signs = new Map([...alphabet].map((letter, index) => [letter, String.fromCharCode(0x500 + index)]));
signs.set("ё", signs.get("е")!);

const signPattern = new RegExp(`[${[...signs.keys()].join("")}]`, "g");

/**
 * Returns the sort key of a text: without case, diacritics and variants of the apostrophe, and in alphabetical byte order. Each letter
 * stays one character, so substrings have matching keys.
 */
export function fold(text: string): string {
  if (/^[\x20-\x5f\x61-\x7e]*$/.test(text)) return text.toLowerCase();
  return foldText(text)
    .replace(/[‘’ʼ`´′]/g, "'")
    .replace(signPattern, (letter) => signs.get(letter)!);
}
