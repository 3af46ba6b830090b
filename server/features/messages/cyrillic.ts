/** Characters for the bytes from 128 to 255 in the Western encoding. */
const western = new TextDecoder("windows-1252").decode(Uint8Array.from({ length: 128 }, (_, index) => 128 + index));

/** Finds words of accented letters only, which no Western language has: "Ïðèâåò" is a misread "Привет". */
const misread = /(?<![a-z])[À-ÿ]{3,}(?![a-z])/i;

/**
 * Corrects Cyrillic text that was decoded as Western because its mail names no encoding. Of the two common Cyrillic encodings, chooses the
 * one in which most letters are lower-case: each has its lower-case letters where the other has capitals.
 */
export function readCyrillic(text: string): string {
  if (!misread.test(text)) return text;
  const count = (letters: RegExp) => text.match(letters)?.length ?? 0;
  const [lowerCaseInWindows1251, lowerCaseInKoi8] = [count(/[à-ÿ]/g), count(/[À-ß]/g)];
  const decoder = new TextDecoder(lowerCaseInWindows1251 >= lowerCaseInKoi8 ? "windows-1251" : "koi8-u");
  return text.replace(/[^\0-\x7f]+/g, (characters) =>
    [...characters].every((character) => western.includes(character))
      ? decoder.decode(Uint8Array.from(characters, (character) => 128 + western.indexOf(character)))
      : characters,
  );
}
