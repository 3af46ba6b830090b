/** Characters that Western programs show for the bytes from 128 on. */
const western = new TextDecoder("windows-1252").decode(Uint8Array.from({ length: 128 }, (_, index) => 128 + index));

/** Words of accented letters only, which no Western language has. */
const misread = /(?<![a-z])[À-ÿ]{3,}(?![a-z])/i;

/**
 * Corrects Cyrillic text that was decoded as Western because its mail names no encoding. Two encodings are common; each has its lower-case
 * letters where the other has capitals.
 */
export function readCyrillic(text: string): string {
  if (!misread.test(text)) return text;
  const [lowercase, uppercase] = [text.match(/[à-ÿ]/g), text.match(/[À-ß]/g)].map((found) => found?.length ?? 0) as [number, number];
  const decoder = new TextDecoder(lowercase >= uppercase ? "windows-1251" : "koi8-u");
  return text.replace(/[^\0-\x7f]+/g, (characters) =>
    [...characters].every((character) => western.includes(character))
      ? decoder.decode(Uint8Array.from(characters, (character) => 128 + western.indexOf(character)))
      : characters,
  );
}
