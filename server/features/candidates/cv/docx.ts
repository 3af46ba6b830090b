import { strFromU8, unzipSync } from "fflate";
import { Lines, type CvText } from "./lines.ts";

/** Maximum size of all unpacked files together, in bytes. */
const maxUnpacked = 20 * 2 ** 20;
const relevantFiles = /^word\/(document\.xml|header\d*\.xml|styles\.xml|_rels\/document\.xml\.rels)$/;

const entities: Record<string, string> = { amp: "&", lt: "<", gt: ">", quot: '"', apos: "'" };
const maxCodePoint = 0x10ffff;

/** Decodes "&amp;", "&#38;" and "&#x26;". Invalid ones stay as they are. */
const decodeEntities = (xml: string) =>
  xml.replace(/&(?:(\w{1,4})|#(\d{1,7})|#x([\da-f]{1,6}));/gi, (whole, name?: string, decimal?: string, hexadecimal?: string) => {
    if (name) return entities[name] ?? whole;
    const codePoint = decimal ? Number(decimal) : Number(`0x${hexadecimal}`);
    return codePoint <= maxCodePoint ? String.fromCodePoint(codePoint) : whole;
  });

type Tag = { name: string; isEnd: boolean; isSelfClosing: boolean; value: string; text: string };

/** Iterates over the tags, each with the following text, and with its main attribute as `value`. */
function* tagsOf(xml: string): Generator<Tag> {
  let start = xml.indexOf("<");
  while (start >= 0) {
    const next = xml.indexOf("<", start + 1);
    const segment = xml.slice(start + 1, next < 0 ? xml.length : next);
    start = next;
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

/** Font size in half points. */
const defaultSize = 22;
/** Maximum number of base styles to follow, because damaged documents can contain a loop. */
const maxStyleDepth = 9;

/** Returns a function for the font size of a style, in half points; undefined for styles that keep the size. "" is the default style. */
function readStyleSizes(xml: string): (style: string) => number | undefined {
  const styles = new Map<string, { size?: number; basedOn?: string }>([["", {}]]);
  // Sizes before the first style are those of the default style.
  let style = styles.get("")!;
  for (const { name, isEnd, value } of tagsOf(xml)) {
    if (isEnd) continue;
    if (name === "w:style") styles.set(value, (style = {}));
    else if (name === "w:sz") style.size = Number(value);
    else if (name === "w:basedOn") style.basedOn = value;
  }
  const sizeOf = (name: string, depth = 0): number | undefined => {
    const { size, basedOn } = styles.get(name) ?? {};
    if (size) return size;
    return basedOn && depth < maxStyleDepth ? sizeOf(basedOn, depth + 1) : undefined;
  };
  return sizeOf;
}

/** Tags whose content is not displayed: tracked deletions, former formatting, and duplicates for older programs. */
const skippedTags = new Set(["w:del", "w:moveFrom", "w:rPrChange", "w:pPrChange", "mc:Fallback"]);
const isLink = (target: string) => /^(https?|mailto|tel):/.test(target);

function readText(xml: string, sizeOf: (style: string) => number | undefined, lines: Lines, links: string[]): void {
  let skippedDepth = 0;
  // Font sizes of the current paragraph and of the paragraphs around it: a text frame in a paragraph contains further paragraphs.
  const paragraphSizes: number[] = [];
  let runSize: number | undefined;
  let isInRun = false;
  const paragraphSizeOf = (style: string) => sizeOf(style) ?? sizeOf("") ?? defaultSize;
  const add = (text: string) => lines.add(text, runSize ?? paragraphSizes.at(-1) ?? defaultSize);
  for (const { name, isEnd, isSelfClosing, value, text } of tagsOf(xml)) {
    if (skippedTags.has(name) && !isSelfClosing) skippedDepth += isEnd ? -1 : 1;
    if (skippedDepth > 0) continue;
    if (lines.isFull) break;
    if (name === "w:p" && !isSelfClosing) {
      lines.end();
      if (isEnd) paragraphSizes.pop();
      else paragraphSizes.push(paragraphSizeOf(""));
    } else if (name === "w:r") {
      isInRun = !isEnd;
      runSize = undefined;
    } else if (name === "w:pStyle") paragraphSizes[paragraphSizes.length - 1] = paragraphSizeOf(value);
    else if (name === "w:rStyle") runSize ??= sizeOf(value);
    else if (name === "w:sz" && isInRun) runSize = Number(value);
    else if (name === "w:br" || name === "w:cr") lines.end();
    else if (name === "w:tab" && isInRun) add("\t");
    else if (name === "w:noBreakHyphen" && !isEnd) add("-");
    else if (name === "w:t" && !isEnd && text) add(decodeEntities(text));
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
  const sizeOf = readStyleSizes(xmlOf("word/styles.xml"));
  const targets = [...tagsOf(xmlOf("word/_rels/document.xml.rels"))].map(({ value }) => decodeEntities(value));
  const [lines, links] = [new Lines(), targets.filter(isLink)];
  // In reverse alphabetical order, headers are read before the document.
  for (const name of textFiles.toSorted().toReversed()) readText(xmlOf(name), sizeOf, lines, links);
  return { lines: lines.all, links };
}
