import { foldText } from "#common/foldText.ts";

// Sort keys for text, since SQLite compares bytes and only folds ASCII. After a change of the keys, increase `dataVersion`.

/** Ukrainian and Russian letters in a common order. */
const alphabet = "абвгґдеєжзиіїйклмнопрстуфхцчшщъыьэюя";

/** Maps Cyrillic letters to characters in alphabetical order, from an unused Unicode block. */
const sortCharacters = new Map([...alphabet].map((letter, index) => [letter, String.fromCharCode(0x500 + index)]));
sortCharacters.set("ё", sortCharacters.get("е")!);

const letterPattern = new RegExp(`[${[...sortCharacters.keys()].join("")}]`, "g");

/**
 * Returns the sort key of a text: without case, diacritics and variants of the apostrophe, and in alphabetical byte order. Each letter
 * stays one character, so substrings have matching keys.
 */
export function fold(text: string): string {
  // ASCII texts only need lower case, except for those with "`", which is a variant of the apostrophe.
  if (/^[\x20-\x5f\x61-\x7e]*$/.test(text)) return text.toLowerCase();
  return foldText(text)
    .replace(/[‘’ʼ`´′]/g, "'")
    .replace(letterPattern, (letter) => sortCharacters.get(letter)!);
}
