/*
 * Describes the text blocks of the editor: paragraph, headings, quote, list items and code.
 * `textBlock` turns each flat description into a block kind with a single element, its root, which
 * holds the text. Fields of the block stay on the kind, and the remaining ones move to that
 * element. List items share their spacing and a marker attribute, and derive their number or check
 * state from the document whenever their attributes are computed.
 */
import {
  CodeBlockRegular,
  TaskListLtrRegular,
  TextBulletListLtrRegular,
  TextHeader1Regular,
  TextHeader2Regular,
  TextHeader3Regular,
  TextNumberListLtrRegular,
  TextQuoteRegular,
  TextTRegular,
} from "@fluentui/react-icons";
import type { BlockKind, ElementKind } from "../kind.ts";
import { TodoCheck } from "./TodoCheck.tsx";

/**
 * Flat mix of block and element fields. `root` and `elements` are left out because `textBlock`
 * builds them, and the element fields are optional because it supplies a default for `content`.
 */
type TextBlock = Omit<BlockKind, "root" | "elements"> & Partial<ElementKind>;

/** Creates a block type with a single text. */
export function textBlock(root: string, { type, name, icon, shortcuts, create, ...kind }: TextBlock): BlockKind {
  // The spread comes after the default content, so a description can replace it, as `code` does
  // with `plain`.
  return { type, name, icon, shortcuts, create, root, elements: { [root]: { content: "text", ...kind } } };
}

/** List items, whose gaps are smaller than those of paragraphs. */
const itemClassName = "relative ps-7 [[data-item]+&]:mt-1";
/**
 * The selector in `itemClassName` looks for this attribute on the preceding sibling. Without it,
 * consecutive items would lose their small gap.
 */
const itemAttributes = { "data-item": "" };
/** Each item is a list with one `li`, so that copied items remain list items. */
const itemElement = [{ tag: "li" }];

export const paragraph = textBlock("paragraph", {
  type: "Paragraph",
  name: "paragraph",
  icon: TextTRegular,
  shortcuts: ["text"],
  tag: "p",
});

/**
 * The top margin shrinks with the heading level, from `mt-7` here to `mt-5` for the third, and is
 * omitted for a first child.
 */
export const headingOne = textBlock("heading-one", {
  type: "HeadingOne",
  name: "headingOne",
  icon: TextHeader1Regular,
  shortcuts: ["h1", "#", "*"],
  tag: "h1",
  className: "text-[24px]/8 font-bold tracking-[-0.025em] text-ink not-first:mt-7",
});

export const headingTwo = textBlock("heading-two", {
  type: "HeadingTwo",
  name: "headingTwo",
  icon: TextHeader2Regular,
  shortcuts: ["h2", "##", "**"],
  tag: "h2",
  className: "text-[20px]/7 font-bold tracking-[-0.022em] text-ink not-first:mt-6",
});

export const headingThree = textBlock("heading-three", {
  type: "HeadingThree",
  name: "headingThree",
  icon: TextHeader3Regular,
  shortcuts: ["h3", "###", "***"],
  tag: "h3",
  className: "text-[16px]/6 font-bold tracking-[-0.015em] text-ink not-first:mt-5",
});

export const blockquote = textBlock("blockquote", {
  type: "Blockquote",
  name: "blockquote",
  icon: TextQuoteRegular,
  shortcuts: [">", "quote"],
  tag: "blockquote",
  className: "border-s-[3px] border-edge ps-4 text-muted",
});

export const numberedList = textBlock("numbered-list", {
  type: "NumberedList",
  name: "numberedList",
  icon: TextNumberListLtrRegular,
  shortcuts: ["1.", "ol"],
  tag: "ol",
  inner: itemElement,
  className: `${itemClassName} before:absolute before:start-0 before:min-w-5 before:font-semibold before:text-muted before:content-[attr(data-count)]`,
  // A block without a number counts as 1. For number 3, `start` is 3 and `data-count` is `3.`,
  // which the `before:content` class displays as the visible marker.
  attributes: ({ block: { number = 1 } }) => ({ ...itemAttributes, start: number, "data-count": `${number}.` }),
});

export const bulletedList = textBlock("bulleted-list", {
  type: "BulletedList",
  name: "bulletedList",
  icon: TextBulletListLtrRegular,
  shortcuts: ["-", "ul"],
  tag: "ul",
  inner: itemElement,
  className: `${itemClassName} before:absolute before:top-2.5 before:start-2 before:size-[5px] before:rounded-full before:bg-muted`,
  attributes: () => itemAttributes,
});

export const todoList = textBlock("todo-list", {
  type: "TodoList",
  name: "todoList",
  icon: TaskListLtrRegular,
  shortcuts: ["[]", "todo"],
  // Only the exact value `true` counts as checked, here as in the checkbox and the export, so a
  // missing property means an open task.
  className: ({ element }) => `${itemClassName} ${element.props?.checked === true ? "text-muted line-through" : ""}`,
  attributes: ({ element }) => ({ ...itemAttributes, "data-checked": element.props?.checked === true }),
  create: () => ({ props: { checked: false } }),
  Component: TodoCheck,
});

export const code = textBlock("code", {
  type: "Code",
  name: "code",
  icon: CodeBlockRegular,
  shortcuts: ["```", "code"],
  content: "plain",
  tag: "pre",
  className: "overflow-x-auto rounded-lg bg-press px-4 py-3 font-mono text-xs/5 text-ink",
});
