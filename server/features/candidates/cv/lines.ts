/** Words that stand beside each other in letters of one size. */
export type Line = { text: string; size: number };

/** What a document says, and where its links lead. */
export type CvText = { lines: Line[]; links: string[] };

/** More than enough for a CV. */
const mostText = 100_000;
/** Nobody writes such words, and patterns would take long with them. */
const endless = /\S{300,}/g;

const isSpaced = (part: string) => /^\S{1,2}(?: \S{1,2}){3,}$/.test(part) && part.split(" ").filter(({ length }) => length > 1).length <= 2;

/** "O L E N A  K O V A L" are two words, however wide they are set. */
const tidy = (text: string) =>
  text
    .split(/ {2,}/)
    .map((part) => (isSpaced(part) ? part.replaceAll(" ", "") : part))
    .join(" ")
    .replace(endless, " ")
    .trim();

/** Puts the pieces of a document together to lines, until there is enough. */
export class Lines {
  readonly all: Line[] = [];
  #pieces: string[] = [];
  #size = 0;
  #length = 0;

  get isFull(): boolean {
    return this.#length >= mostText;
  }

  add(text: string, size: number): void {
    const isNewWord = /\s$/.test(this.#pieces.at(-1) ?? "") || /^\s/.test(text);
    // small capitals begin with a larger one
    if (isNewWord && text.trim() && Math.abs(this.#size - size) > size / 10) this.end();
    if (this.#pieces.length === 0) this.#size = size;
    this.#pieces.push(text.slice(0, Math.max(mostText - this.#length, 0)));
    this.#length += text.length;
  }

  end(): void {
    const text = tidy(this.#pieces.join(""));
    if (text) this.all.push({ text, size: this.#size });
    this.#pieces = [];
  }
}
