/** Letters whose strokes are not diacritics in Unicode, and the Russian "ё", which is seldom typed. */
const plainLetters: Record<string, string> = { ł: "l", ø: "o", đ: "d", ё: "е" };

/** Removes case, diacritics and apostrophes. The service folds texts in the same way. */
const fold = (text: string) =>
  text
    .normalize("NFD")
    .replace(/(\p{Script=Latin})\p{M}+/gu, "$1")
    .normalize("NFC")
    .toLowerCase()
    .replace(/['‘’ʼ`´′]/g, "")
    .replace(/[łøđё]/g, (letter) => plainLetters[letter]!);

/** Converts "John.Doe" to "john doe". */
const toWords = (text: string) => fold(text).replace(/[^\p{L}\p{M}\p{N}]+/gu, " ");

/** Checks whether every word of the search occurs in some value; `map` converts a value to text, such as a translation. */
export function matchesSearch<T = string>(search: string, values: readonly T[], map: (value: T) => string = String): boolean {
  if (!search) return false;
  const texts = values.map((value) => toWords(map(value)));
  const words = fold(search).trim().split(" ");
  return words.every((word) => texts.some((text) => text.includes(word)));
}

/** Checks whether a name contains the search text, or all its words in any order. */
export function nameMatchesSearch(name: string, search: string): boolean {
  const query = fold(search).trim();
  return !query || fold(name).includes(query) || matchesSearch(query, [name]);
}
