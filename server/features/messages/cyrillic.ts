/** The signs as which Western programs read the bytes from 128 on. */
const western = new TextDecoder("windows-1252").decode(Uint8Array.from({ length: 128 }, (_, place) => 128 + place));

/** Words that consist of nothing but accented letters, as none does in the languages of the West. */
const misread = /(?<![a-z])[À-ÿ]{3,}(?![a-z])/i;

/**
 * A text whose mail does not say how it is written, and which was taken for a Western one: Cyrillic letters, if it looks like them.
 * Of the two usual ways to write them, each has its small letters where the other one has its capitals.
 */
export function readCyrillic(text: string): string {
  if (!misread.test(text)) return text;
  const [small, capital] = [text.match(/[à-ÿ]/g), text.match(/[À-ß]/g)].map((found) => found?.length ?? 0) as [number, number];
  const decoder = new TextDecoder(small >= capital ? "windows-1251" : "koi8-u");
  return text.replace(/[^\0-\x7f]+/g, (signs) =>
    [...signs].every((sign) => western.includes(sign))
      ? decoder.decode(Uint8Array.from(signs, (sign) => 128 + western.indexOf(sign)))
      : signs,
  );
}
