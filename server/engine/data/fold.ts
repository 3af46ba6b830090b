// Texts are sorted and searched by a key of their own, since the database compares bytes and folds only ASCII.

/** To be raised with every change of the keys: stored ones are then written anew. */
export const foldVersion = 2;

const alphabet = "абвгґдеєжзиіїйклмнопрстуфхцчшщъыьэюя";

/** Each Cyrillic letter gets a sign whose code follows the alphabet, from a block that no living text here uses. */
const signs = new Map([...alphabet].map((letter, place) => [letter, String.fromCharCode(0x500 + place)]));
signs.set("ё", signs.get("е")!);
/** Latin letters whose strokes are no accents. */
for (const [letter, plain] of ["łl", "øo", "đd"] as const) signs.set(letter!, plain!);

const withSigns = new RegExp(`[${[...signs.keys()].join("")}]`, "g");

/**
 * Equal for texts that differ only in case, accents or the kind of apostrophe, and in alphabetical order when
 * compared byte by byte. Each letter stays one sign, so a part of a text has a part of its key.
 */
export function fold(text: string): string {
  if (/^[\x20-\x5f\x61-\x7e]*$/.test(text)) return text.toLowerCase();
  return text
    .normalize("NFD")
    .replace(/(\p{Script=Latin})\p{M}+/gu, "$1")
    .normalize("NFC")
    .toLowerCase()
    .replace(/[‘’ʼ`´′]/g, "'")
    .replace(withSigns, (letter) => signs.get(letter)!);
}
