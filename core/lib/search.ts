/** Latin letters whose strokes are no accents, and the Russian one that is seldom typed. */
const plainLetters: Record<string, string> = { ł: "l", ø: "o", đ: "d", ё: "е" };

/**
 * Equal for texts that differ only in case, accents or apostrophes: few people type those that a name has. The service folds
 * accents in the same way.
 */
const fold = (text: string) =>
  text
    .normalize("NFD")
    .replace(/(\p{Script=Latin})\p{M}+/gu, "$1")
    .normalize("NFC")
    .toLowerCase()
    .replace(/['‘’ʼ`´′]/g, "")
    .replace(/[łøđё]/g, (letter) => plainLetters[letter]!);

/** "John.Doe" becomes "john doe". */
const toWords = (text: string) => fold(text).replace(/[^\p{L}\p{M}\p{N}]+/gu, " ");

/** Whether every word of the search occurs in some value; `map` turns a value into its text, a translation for example. */
export function matchesSearch<T = string>(search: string, values: readonly T[], map: (value: T) => string = String): boolean {
  if (!search) return false;
  const texts = values.map((value) => toWords(map(value)));
  const words = fold(search).trim().split(" ");
  return words.every((word) => texts.some((text) => text.includes(word)));
}

/** Whether a name holds what was typed into the search of a list: as it stands there, or all its words in any order. */
export function holdsSearched(name: string, search: string): boolean {
  const wanted = fold(search).trim();
  return !wanted || fold(name).includes(wanted) || matchesSearch(wanted, [name]);
}
