import { foldText } from "#common/foldText.ts";

/** Removes case, diacritics and apostrophes. The Russian "ё" is seldom typed, so it equals "е". */
const fold = (text: string) =>
  foldText(text)
    .replace(/['‘’ʼ`´′]/g, "")
    .replaceAll("ё", "е");

/** Converts "John.Doe" to "john doe". */
const toWords = (text: string) => fold(text).replace(/[^\p{L}\p{M}\p{N}]+/gu, " ");

/**
 * Checks whether every word of the search occurs in some value; `map` converts a value to text, such as a translation. An empty
 * search matches nothing.
 */
export function matchesSearch<T = string>(search: string, values: readonly T[], map: (value: T) => string = String): boolean {
  if (!search) return false;
  const texts = values.map((value) => toWords(map(value)));
  // Only spaces separate the words of a search, so "john.doe" does not match "John.Doe".
  const words = fold(search).trim().split(" ");
  return words.every((word) => texts.some((text) => text.includes(word)));
}

/** Checks whether a name contains the search text, or all its words in any order. */
export function nameMatchesSearch(name: string, search: string): boolean {
  const query = fold(search).trim();
  return !query || fold(name).includes(query) || matchesSearch(query, [name]);
}
