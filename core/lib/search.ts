/** Ukrainian words hold apostrophes of several kinds, and few people type the one that the text has. */
const withoutApostrophes = (text: string) => text.replace(/['’ʼ`]/g, "");

/** "John.Doe" becomes "john doe". */
const toWords = (text: string) =>
  withoutApostrophes(text)
    .replace(/[^\p{L}\p{M}\p{N}]+/gu, " ")
    .toLowerCase();

/** Whether every word of the search occurs in some value; `map` turns a value into its text, a translation for example. */
export function matchesSearch<T = string>(search: string, values: readonly T[], map: (value: T) => string = String): boolean {
  if (!search) return false;
  const texts = values.map((value) => toWords(map(value)));
  const words = withoutApostrophes(search).toLowerCase().trim().split(" ");
  return words.every((word) => texts.some((text) => text.includes(word)));
}

/** Whether a name holds what was typed into the search of a list: as it stands there, or all its words in any order. */
export function holdsSearched(name: string, search: string): boolean {
  const wanted = withoutApostrophes(search).toLowerCase().trim();
  return !wanted || withoutApostrophes(name).toLowerCase().includes(wanted) || matchesSearch(wanted, [name]);
}
