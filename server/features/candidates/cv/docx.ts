import { strFromU8, unzipSync } from "fflate";
import { Lines, type CvText } from "./lines.ts";

/** Size limit of all unpacked parts together, in bytes. */
const maxUnpacked = 20 * 2 ** 20;
const relevantFiles = /^word\/(document\.xml|header\d*\.xml|styles\.xml|_rels\/document\.xml\.rels)$/;

const entities: Record<string, string> = { amp: "&", lt: "<", gt: ">", quot: '"', apos: "'" };
const decodeEntities = (xml: string) =>
  xml
    .replace(/&#(x?[\da-f]{1,5});/gi, (_, code: string) => String.fromCodePoint(Number(`0${code}`)))
    .replace(/&(\w{1,4});/g, (whole, name: string) => entities[name] ?? whole);

type Tag = { name: string; isEnd: boolean; isSelfClosing: boolean; value: string; text: string };

/** Iterates over the tags, each with its main attribute and the following text. */
function* tagsOf(xml: string): Generator<Tag> {
  for (let start = 0, next; (start = xml.indexOf("<", start) + 1) > 0; start = next) {
    next = xml.indexOf("<", start);
    if (next < 0) next = xml.length;
    const segment = xml.slice(start, next);
    const end = segment.indexOf(">");
    if (end < 0) continue;
    const tag = segment.slice(0, end);
    yield {
      name: /^\/?([\w:]{1,40})/.exec(tag)?.[1] ?? "",
      isEnd: tag.startsWith("/"),
      isSelfClosing: tag.endsWith("/"),
      value: / (?:w:val|w:styleId|Target)="([^"]*)"/.exec(tag)?.[1] ?? "",
      text: segment.slice(end + 1),
    };
  }
}

const defaultSize = 22;

/** Returns a function for the font size of a style, in half points; "" stands for the default. */
function sizesOf(xml: string): (style: string) => number {
  const styles = new Map<string, { size?: number; basedOn?: string }>([["", {}]]);
  let style = styles.get("")!;
  for (const { name, isEnd, value } of tagsOf(xml)) {
    if (isEnd) continue;
    if (name === "w:style") styles.set(value, (style = {}));
    else if (name === "w:sz") style.size = Number(value);
    else if (name === "w:basedOn") style.basedOn = value;
  }
  const sizeOf = (name: string, depth = 0): number => {
    const { size, basedOn = "" } = styles.get(name) ?? {};
    return size || (name === "" || depth > 9 ? defaultSize : sizeOf(basedOn, depth + 1));
  };
  return sizeOf;
}

/** Tracked deletions, and duplicate content for older programs. */
const skipped = new Set(["w:del", "w:moveFrom", "w:rPrChange", "w:pPrChange", "mc:Fallback"]);
const isLink = (target: string) => /^(https?|mailto|tel):/.test(target);

function readText(xml: string, sizeOf: (style: string) => number, lines: Lines, links: string[]): void {
  let depth = 0;
  // Text frames contain nested paragraphs.
  const paragraphs: number[] = [];
  let size: number | undefined;
  let isRun = false;
  for (const { name, isEnd, isSelfClosing, value, text } of tagsOf(xml)) {
    if (skipped.has(name) && !isSelfClosing) depth += isEnd ? -1 : 1;
    if (depth > 0) continue;
    if (lines.isFull) break;
    if (name === "w:p" && !isSelfClosing) {
      lines.end();
      if (isEnd) paragraphs.pop();
      else paragraphs.push(sizeOf(""));
    } else if (name === "w:r") {
      isRun = !isEnd;
      size = undefined;
    } else if (name === "w:pStyle") paragraphs[paragraphs.length - 1] = sizeOf(value);
    else if (name === "w:rStyle") size ??= sizeOf(value);
    else if (name === "w:sz" && isRun) size = Number(value);
    else if (name === "w:br" || name === "w:cr") lines.end();
    else if (name === "w:tab" && isRun) lines.add("\t", size ?? paragraphs.at(-1) ?? defaultSize);
    else if (name === "w:t" && !isEnd && text) lines.add(decodeEntities(text), size ?? paragraphs.at(-1) ?? defaultSize);
    else if (name === "w:instrText") links.push(...decodeEntities(text).split('"').filter(isLink));
  }
  lines.end();
}

export function readDocx(data: Uint8Array): CvText {
  let unpacked = 0;
  const files = unzipSync(data, {
    filter({ name, originalSize }) {
      if (!relevantFiles.test(name)) return false;
      unpacked += originalSize;
      if (unpacked > maxUnpacked) throw new Error("The document is too long");
      return true;
    },
  });
  const textFiles = Object.keys(files).filter((name) => /(document|header\d*)\.xml$/.test(name));
  if (textFiles.length === 0) throw new Error("This is no text document");
  const xmlOf = (name: string) => (files[name] ? strFromU8(files[name]) : "");
  const sizeOf = sizesOf(xmlOf("word/styles.xml"));
  const targets = [...tagsOf(xmlOf("word/_rels/document.xml.rels"))].map(({ value }) => decodeEntities(value));
  const [lines, links] = [new Lines(), targets.filter(isLink)];
  // Headers are read first.
  for (const name of textFiles.toSorted().toReversed()) readText(xmlOf(name), sizeOf, lines, links);
  return { lines: lines.all, links };
}
