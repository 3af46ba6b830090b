/** Letters whose strokes are not diacritics in Unicode. */
const plainLetters: Record<string, string> = { ł: "l", ø: "o", đ: "d" };

/** Converts a text to lower case without Latin diacritics. Cyrillic letters such as "й" keep theirs. */
export const foldText = (text: string) =>
  text
    .normalize("NFD")
    .replace(/(\p{Script=Latin})\p{M}+/gu, "$1")
    .normalize("NFC")
    .toLowerCase()
    .replace(/[łøđ]/g, (letter) => plainLetters[letter]!);
