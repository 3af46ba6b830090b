/** Adjacent text of one font size. */
export type Line = { text: string; size: number };

/** Text lines and link targets of a document. */
export type CvText = { lines: Line[]; links: string[] };

/** Maximum text length, sufficient for a CV. */
const maxLength = 100_000;
/** Overlong words are removed, because searching them for names and addresses would take too long. */
const overlongWord = /\S{300,}/g;

/** Checks for single letters with spaces, such as "O L E N A". Up to two pairs of letters may be unspaced: "Y U L IA". */
const isLetterSpaced = (part: string) =>
  /^\S{1,2}(?: \S{1,2}){3,}$/.test(part) && part.split(" ").filter(({ length }) => length > 1).length <= 2;

/** Joins letter-spaced words: "O L E N A  K O V A L". */
const joinSpacedLetters = (text: string) =>
  text
    .split(/ {2,}/)
    .map((part) => (isLetterSpaced(part) ? part.replaceAll(" ", "") : part))
    .join(" ")
    .replace(overlongWord, " ")
    .trim();

/** Combines the fragments of a document into lines, up to the limit. */
export class Lines {
  readonly all: Line[] = [];
  #fragments: string[] = [];
  #size = 0;
  #length = 0;

  get isFull(): boolean {
    return this.#length >= maxLength;
  }

  add(text: string, size: number): void {
    const isNewWord = /\s$/.test(this.#fragments.at(-1) ?? "") || /^\s/.test(text);
    // A new word in another size starts a line. Within a word, the size can change, as in small capitals.
    if (isNewWord && text.trim() && Math.abs(this.#size - size) > size / 10) this.end();
    if (this.#fragments.length === 0) this.#size = size;
    this.#fragments.push(text.slice(0, Math.max(maxLength - this.#length, 0)));
    this.#length += text.length;
  }

  end(): void {
    // Some programs write "й" as two characters.
    const text = joinSpacedLetters(this.#fragments.join("").normalize());
    if (text) this.all.push({ text, size: this.#size });
    this.#fragments = [];
  }
}
