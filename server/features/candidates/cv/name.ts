import type { Line } from "./lines.ts";
import { noNames } from "./noNames.ts";
import { isOwner } from "./owner.ts";

export type Name = { firstName: string | null; middleName: string | null; lastName: string | null };

const word = String.raw`\p{Lu}[\p{L}'’ʼ-]+`;
const nameLine = new RegExp(`^${word}(?: (?:${word}|\\p{Lu}\\.))? ${word}$`, "u");
const label = /^(full name|name|ім['’ʼ]я|піб|имя|фио)(?=[\s:]|$)[\s:]*/i;
const title = /^(curriculum vitae|cv|r[eé]sum[eé]|резюме)(?=[\s:]|$)[\s:]*/i;
/** Separators between a name and other text, such as a job title. */
const aside = /[\t,|•·/()]| [-–—] /;
const patronymic = /(вич|[ькм]ич|вна|ична)$/i;
/** Endings of surnames that first names do not have. */
const surname = /.{3}(енко|чук|щук|юк|ський|ська|цький|цька|ский|ская|цкий|цкая|ов|ова|ев|ева|єв|єва|enko|chuk|skyi|sky)$/i;

const hasNoName = (text: string) => text.split(/[^\p{L}'’ʼ-]+/u).some((part) => noNames.has(part.toLowerCase()));
const isName = (text: string) => text.length <= 60 && nameLine.test(text) && !hasNoName(text);
const isCapital = (text: string) => text === text.toUpperCase();

const isAlike = (one: Line, other: Line) => Math.abs(one.size - other.size) < one.size / 20;

function largest(lines: Line[]): Line | undefined {
  const size = Math.max(...lines.map((line) => line.size));
  return lines.find((line) => line.size > size * 0.95);
}

/** Returns the most frequent font size. */
function usualSize(lines: Line[]): number {
  const letters = new Map<number, number>();
  for (const { text, size } of lines) letters.set(size, (letters.get(size) ?? 0) + text.length);
  return [...letters].reduce((most, next) => (next[1] > most[1] ? next : most), [0, 0])[0];
}

/** Returns the name that starts in a line and can continue in the next two, preferably with a patronymic. */
function nameFrom(lines: Line[], place: number): string | undefined {
  const below = lines.slice(place, place + 3).filter((line) => isAlike(line, lines[place]!));
  const names = below.map((_, last) => below.slice(0, last + 1).map(({ text }) => text)).map((parts) => parts.join(" "));
  const isWhole = (name: string) => name.split(" ").length === 3 && name.split(" ").some((part) => patronymic.test(part));
  return names.find((name) => isName(name) && isWhole(name)) ?? names.find(isName);
}

/** Headings, job titles, addresses and numbers are not names. */
const isKnown = ({ text }: Line) => hasNoName(text) || /[\d@]|www\./.test(text) || text.length < 4;

/** Returns the text after or below "Name:". */
function findAnswer(lines: Line[]): string | undefined {
  const place = lines.findIndex(({ text }) => label.test(text));
  const answers = place < 0 ? [] : [lines[place]!.text.replace(label, ""), lines[place + 1]?.text ?? ""];
  return answers.map((text) => text.split(aside)[0]!.trim()).find(isName);
}

/** Returns the largest name that matches the email address, otherwise the text with the largest font. Returns undefined if ambiguous. */
function findLargest(lines: Line[], address: string): string | undefined {
  const text = usualSize(lines) * 1.1;
  // In body text, consecutive lines rarely belong together.
  const pieces = lines.map((line, place) => {
    const name = nameFrom(lines, place);
    return name && (line.size > text || (place === 0 && isCapital(name))) ? { ...line, text: name } : line;
  });
  const owner = largest(pieces.filter((piece) => isName(piece.text) && isOwner(piece.text, address)));
  if (owner) return owner.text;

  const known = pieces.filter(isKnown);
  const top = largest(pieces.filter((piece) => !isKnown(piece)));
  if (!top || !isName(top.text)) return undefined;
  const isFirst = pieces.indexOf(top) < 3;
  const isHeading = !isFirst && known.some((piece) => isAlike(piece, top));
  const isText = top.size < text && (!isFirst || known.some(({ size }) => size > text));
  return isHeading || isText ? undefined : top.text;
}

const capital = (name: string) => name.toLowerCase().replace(/(?<=^|-|^[od]['’])\p{L}/gu, (letter) => letter.toUpperCase());

/** Returns the name of the CV's owner. The email address may belong to the same person. */
export function nameIn(lines: Line[], address: string): Name {
  const start = lines.slice(0, 200).map(({ text, size }) => ({ text: text.slice(0, 200), size }));
  const pieces = start.flatMap(({ text, size }) =>
    text
      .replace(title, "")
      .split(aside)
      .flatMap((part) => (part.trim() ? [{ text: part.trim().replace(/\s+/g, " "), size }] : [])),
  );
  const found = findAnswer(start) ?? findLargest(pieces, address) ?? "";
  const words = found.split(" ").map((part) => (isCapital(part) ? capital(part) : part));
  const [first = null, second = null, third = null] = found ? words : [];
  // Surnames can be first: "Шевченко Тарас Григорович", "Kovalenko Olena".
  if (third && patronymic.test(third) && !patronymic.test(second!)) return { firstName: second, middleName: third, lastName: first };
  if (third) return { firstName: first, middleName: second, lastName: third };
  const isTurned = first && surname.test(first) && !surname.test(second!);
  return { firstName: isTurned ? second : first, middleName: null, lastName: isTurned ? first : second };
}
