import { isText, marks, type Block, type Child, type Element, type Properties } from "./types.ts";

const isProperties = (value: unknown): value is Properties => typeof value === "object" && value !== null && !Array.isArray(value);

const isBlock = (entry: unknown): entry is Properties =>
  isProperties(entry) && typeof entry.type === "string" && Array.isArray(entry.value);

const orderOf = ({ meta }: Properties) => (isProperties(meta) && typeof meta.order === "number" ? meta.order : Infinity);

/**
 * Parses a stored text into its blocks, sorted by position. Text without blocks returns an empty document. Unknown block content is
 * preserved.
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
  // Blocks with the same position keep their stored order.
  entries.sort(([, a], [, b]) => (orderOf(a) === orderOf(b) ? 0 : orderOf(a) - orderOf(b)));
  return entries.map(([id, entry]) => ({ ...entry, id, meta: isProperties(entry.meta) ? entry.meta : {} }) as unknown as Block);
}

/** Sorts properties into a fixed order, unknown ones last, so that equal documents have equal text. */
function sortProperties(names: readonly string[], properties: Properties): Properties {
  const sorted = names.filter((name) => properties[name] !== undefined).map((name) => [name, properties[name]]);
  return { ...Object.fromEntries(sorted), ...properties };
}

const elementProperties = ["id", "type", "children", "props"];
const textProperties = ["text", ...marks];

function normalize(child: unknown): unknown {
  if (!isProperties(child)) return child;
  if (typeof child.text === "string") return sortProperties(textProperties, child);
  return sortProperties(elementProperties, Array.isArray(child.children) ? { ...child, children: child.children.map(normalize) } : child);
}

/** Serializes the last properties of an object, without its opening brace: `,"depth":1}`, or `}` if there are none. */
function writeRest(properties: Properties) {
  const text = JSON.stringify(properties);
  return text === "{}" ? "}" : `,${text.slice(1)}`;
}

/**
 * Serialized block, split where its `order` belongs: `{…,"meta":{"order":` and `,"depth":1}}`. Only the order changes when blocks are
 * inserted above.
 */
export type WrittenBlock = { id: string; before: string; after: string };

export function writeBlock({ id, type, value, meta, ...rest }: Block): WrittenBlock {
  const { order: _, ...metaRest } = meta;
  const before = `${JSON.stringify({ id, type, value: value.map(normalize) }).slice(0, -1)},"meta":{"order":`;
  return { id, before, after: writeRest(sortProperties(["depth", "align"], metaRest)) + writeRest(rest) };
}

export const joinBlocks = (blocks: readonly WrittenBlock[]) =>
  `{${blocks.map(({ id, before, after }, order) => `${JSON.stringify(id)}:${before}${order}${after}`).join(",")}}`;

/** Serializes blocks in the given order. */
export const writeDocument = (blocks: readonly Block[]) => joinBlocks(blocks.map(writeBlock));

/** Returns the children of an element, or none if the stored value is invalid. */
export const childrenOf = (element: Element): Child[] =>
  Array.isArray(element.children) ? element.children.filter((child) => isProperties(child)) : [];

/** Returns the child elements without text nodes. */
export const elementsOf = (element: Element): Element[] => childrenOf(element).filter((child): child is Element => !isText(child));

/** Wraps the content of a block in one element, for functions that expect an element. */
export const rootElement = ({ value }: Pick<Block, "value">): Element => ({ id: "", type: "", children: value });

const isDeeperThan = (levels: number, element: Element): boolean =>
  levels === 0 || elementsOf(element).some((child) => isDeeperThan(levels - 1, child));

const maxDepth = 100;
/** Checks whether a document is nested so deeply that recursive functions would overflow the stack. */
export const isTooDeep = (text: string | null | undefined): boolean =>
  readDocument(text).some((block) => isDeeperThan(maxDepth, rootElement(block)));

const isBlockLevel = (child: Child) => !isText(child) && child.type !== "link";

/** Returns the text of an element, with a line per nested block. */
export function textOf(element: Element): string {
  const children = childrenOf(element);
  return children.map((child) => (isText(child) ? child.text : textOf(child))).join(children.some(isBlockLevel) ? "\n" : "");
}

export const textOfBlock = (block: Pick<Block, "value">): string => textOf(rootElement(block));

/** Returns the readable text of a stored document, for search. */
export const documentToText = (text: string | null | undefined): string => readDocument(text).map(textOfBlock).filter(Boolean).join("\n");
