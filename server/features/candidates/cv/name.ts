import type { Line } from "./lines.ts";
import { nonNames } from "./nonNames.ts";
import { isEmailOf } from "./isEmailOf.ts";

export type Name = { firstName: string | null; middleName: string | null; lastName: string | null };

const word = String.raw`\p{Lu}[\p{L}'’ʼ-]+`;
/** Matches "Olena Koval", "John A. Smith" and "Тарас Григорович Шевченко". */
const nameLine = new RegExp(`^${word}(?: (?:${word}|\\p{Lu}\\.))? ${word}$`, "u");
const label = /^(full name|name|ім['’ʼ]я|піб|имя|фио)(?=[\s:]|$)[\s:]*/i;
const title = /^(curriculum vitae|cv|r[eé]sum[eé]|резюме)(?=[\s:]|$)[\s:]*/i;
/** Separators between a name and other text, such as a job title. */
const separator = /[\t,|•·/()]| [-–—] /;
const patronymic = /(вич|[ькм]ич|вна|ична)$/i;
/** Endings of surnames that first names do not have. */
const surname = /.{3}(енко|чук|щук|юк|ський|ська|цький|цька|ский|ская|цкий|цкая|ов|ова|ев|ева|єв|єва|enko|chuk|skyi|sky)$/i;

const hasNonName = (text: string) => text.split(/[^\p{L}'’ʼ-]+/u).some((part) => nonNames.has(part.toLowerCase()));
const isName = (text: string) => text.length <= 60 && nameLine.test(text) && !hasNonName(text);
const isUpperCase = (text: string) => text === text.toUpperCase();

const hasSimilarSize = (one: Line, other: Line) => Math.abs(one.size - other.size) < one.size / 20;

/** Returns the first of the lines with the largest font. */
function findLargest(lines: Line[]): Line | undefined {
  const size = Math.max(...lines.map((line) => line.size));
  return lines.find((line) => line.size > size * 0.95);
}

/** Returns the most frequent font size. */
function bodySizeOf(lines: Line[]): number {
  const lengths = new Map<number, number>();
  for (const { text, size } of lines) lengths.set(size, (lengths.get(size) ?? 0) + text.length);
  const [size] = [...lengths].reduce((max, next) => (next[1] > max[1] ? next : max), [0, 0]);
  return size;
}

/** Returns the name that starts in a line and can continue in the next two, preferably with a patronymic. */
function nameFrom(lines: Line[], index: number): string | undefined {
  const texts = lines.slice(index, index + 3).flatMap((line) => (hasSimilarSize(line, lines[index]!) ? line.text : []));
  // The text of one line, of two, and of three.
  const names = texts.map((_, last) => texts.slice(0, last + 1).join(" "));
  const isFullName = (name: string) => name.split(" ").length === 3 && name.split(" ").some((part) => patronymic.test(part));
  return names.find((name) => isName(name) && isFullName(name)) ?? names.find(isName);
}

/** Checks for headings, job titles, addresses, numbers and very short texts. */
const isOtherText = ({ text }: Line) => hasNonName(text) || /[\d@]|www\./.test(text) || text.length < 4;

/** Returns the text after or below "Name:". */
function findLabelledName(lines: Line[]): string | undefined {
  const index = lines.findIndex(({ text }) => label.test(text));
  const candidates = index < 0 ? [] : [lines[index]!.text.replace(label, ""), lines[index + 1]?.text ?? ""];
  return candidates.map((text) => text.split(separator)[0]!.trim()).find(isName);
}

/**
 * Returns the largest name that matches the email address. Otherwise, returns the text with the largest font if it is a name and looks
 * neither like a heading nor like body text.
 */
function findProminentName(lines: Line[], email: string): string | undefined {
  const maxBodySize = bodySizeOf(lines) * 1.1;
  // Joins names that are split over several lines. In body text, consecutive lines rarely belong together.
  const fragments = lines.map((line, index) => {
    const name = nameFrom(lines, index);
    return name && (line.size > maxBodySize || (index === 0 && isUpperCase(name))) ? { ...line, text: name } : line;
  });
  const owner = findLargest(fragments.filter((fragment) => isName(fragment.text) && isEmailOf(fragment.text, email)));
  if (owner) return owner.text;

  const otherText = fragments.filter(isOtherText);
  const largest = findLargest(fragments.filter((fragment) => !isOtherText(fragment)));
  if (!largest || !isName(largest.text)) return undefined;
  const isAtTop = fragments.indexOf(largest) < 3;
  const isHeading = !isAtTop && otherText.some((fragment) => hasSimilarSize(fragment, largest));
  const hasLargerText = otherText.some(({ size }) => size > maxBodySize);
  const isBodyText = largest.size < maxBodySize && (!isAtTop || hasLargerText);
  return isHeading || isBodyText ? undefined : largest.text;
}

/** Converts "ANNA-MARIA" to "Anna-Maria", and "O'NEILL" to "O'Neill". */
const capitalize = (name: string) => name.toLowerCase().replace(/(?<=^|-|^[od]['’])\p{L}/gu, (letter) => letter.toUpperCase());

/** Returns the name of the person whose CV it is. `email` is an address in the CV, probably but not certainly of the same person. */
export function findName(lines: Line[], email: string): Name {
  const start = lines.slice(0, 200).map(({ text, size }) => ({ text: text.slice(0, 200), size }));
  const fragments = start.flatMap(({ text, size }) =>
    text
      .replace(title, "")
      .split(separator)
      .flatMap((part) => (part.trim() ? [{ text: part.trim().replace(/\s+/g, " "), size }] : [])),
  );
  const found = findLabelledName(start) ?? findProminentName(fragments, email) ?? "";
  const words = found.split(" ").map((part) => (isUpperCase(part) ? capitalize(part) : part));
  const [first = null, second = null, third = null] = found ? words : [];
  // Surnames can be first: "Шевченко Тарас Григорович", "Kovalenko Olena".
  if (third && patronymic.test(third) && !patronymic.test(second!)) return { firstName: second, middleName: third, lastName: first };
  if (third) return { firstName: first, middleName: second, lastName: third };
  const isSurnameFirst = first && surname.test(first) && !surname.test(second!);
  return { firstName: isSurnameFirst ? second : first, middleName: null, lastName: isSurnameFirst ? first : second };
}
