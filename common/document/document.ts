import { isText, marks, type Block, type Child, type Element, type Properties } from "./types.ts";

const isProperties = (value: unknown): value is Properties => typeof value === "object" && value !== null && !Array.isArray(value);

const isBlock = (entry: unknown): entry is Properties =>
  isProperties(entry) && typeof entry.type === "string" && Array.isArray(entry.value);

const placeOf = ({ meta }: Properties) => (isProperties(meta) && typeof meta.order === "number" ? meta.order : Infinity);

/**
 * The blocks of a stored text in their sequence. A text that holds no blocks is an empty document. What stands inside a
 * block is left as it is, known or not.
 */
export function readDocument(text: string | null | undefined): Block[] {
  let stored: unknown;
  try {
    stored = JSON.parse(text ?? "");
  } catch {
    return [];
  }
  if (!isProperties(stored)) return [];
  const entries = Object.entries(stored).filter((entry): entry is [string, Properties] => isBlock(entry[1]));
  // blocks of the same order keep the sequence in which they were stored
  entries.sort(([, a], [, b]) => (placeOf(a) === placeOf(b) ? 0 : placeOf(a) - placeOf(b)));
  return entries.map(([id, entry]) => ({ ...entry, id, meta: isProperties(entry.meta) ? entry.meta : {} }) as unknown as Block);
}

/** The same members in an agreed sequence, the unknown ones last: one document has one text. */
function inSequence(names: readonly string[], properties: Properties): Properties {
  const known = names.filter((name) => properties[name] !== undefined).map((name) => [name, properties[name]]);
  return { ...Object.fromEntries(known), ...properties };
}

const elementProperties = ["id", "type", "children", "props"];
const textProperties = ["text", ...marks];

function tidy(child: unknown): unknown {
  if (!isProperties(child)) return child;
  if (typeof child.text === "string") return inSequence(textProperties, child);
  return inSequence(elementProperties, Array.isArray(child.children) ? { ...child, children: child.children.map(tidy) } : child);
}

/** Members that follow others, with the closing brace. */
function writeRest(properties: Properties) {
  const text = JSON.stringify(properties);
  return text === "{}" ? "}" : `,${text.slice(1)}`;
}

/** The text of a block on both sides of its place, which is all that changes when another block is added above. */
export type WrittenBlock = { id: string; before: string; after: string };

export function writeBlock({ id, type, value, meta, ...more }: Block): WrittenBlock {
  const { order: _, ...metaRest } = meta;
  const before = `${JSON.stringify({ id, type, value: value.map(tidy) }).slice(0, -1)},"meta":{"order":`;
  return { id, before, after: writeRest(inSequence(["depth", "align"], metaRest)) + writeRest(more) };
}

export const joinBlocks = (blocks: readonly WrittenBlock[]) =>
  `{${blocks.map(({ id, before, after }, order) => `${JSON.stringify(id)}:${before}${order}${after}`).join(",")}}`;

/** The text in which blocks are stored, in this sequence. */
export const writeDocument = (blocks: readonly Block[]) => joinBlocks(blocks.map(writeBlock));

/** The children of an element as far as they are any: a stored text may hold anything. */
export const childrenOf = (element: Element): Child[] =>
  Array.isArray(element.children) ? element.children.filter((child) => isProperties(child)) : [];

/** The same without its texts. */
export const elementsOf = (element: Element): Element[] => childrenOf(element).filter((child): child is Element => !isText(child));

const isDeeper = (element: Element, levels: number): boolean =>
  levels === 0 || elementsOf(element).some((child) => isDeeper(child, levels - 1));

/** Whether a document is nested deeper than anybody writes. Whoever reads one goes down level by level, and would not come back. */
export const isTooDeep = (text: string | null | undefined): boolean =>
  readDocument(text).some(({ value }) => isDeeper({ id: "", type: "", children: value }, 100));

const standsAlone = (child: Child) => !isText(child) && child.type !== "link";

/** The words of an element; each part that stands on its own has its own line. */
export function textOf(element: Element): string {
  const children = childrenOf(element);
  return children.map((child) => (isText(child) ? child.text : textOf(child))).join(children.some(standsAlone) ? "\n" : "");
}

export const textOfBlock = (block: Pick<Block, "value">): string => textOf({ id: "", type: "", children: block.value });

/** What somebody reads in a stored document, for the search. */
export const documentToText = (text: string | null | undefined): string => readDocument(text).map(textOfBlock).filter(Boolean).join("\n");
