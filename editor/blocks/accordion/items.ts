/*
 * Names the element types of an accordion and builds its elements from the inside out: lines of
 * text, items that hold two of them, and the list around the items. Each element gets a new id.
 */
import { newId } from "#common/document/ids.ts";
import type { Element } from "#common/document/types.ts";
import type { ElementContext } from "../kind.ts";

export const list = "accordion-list";
export const item = "accordion-list-item";
export const heading = "accordion-list-item-heading";
export const content = "accordion-list-item-content";

export type ItemProps = { isExpanded: boolean };

/** Checks whether the surrounding item is open. Collapsed is the default. */
export const isOpen = ({ parents }: ElementContext) => parents[0]?.props?.isExpanded === true;

const line = (type: string, text: string): Element => ({ id: newId(), type, children: [{ text }] });

/**
 * The heading must stay the first child, because `keys.ts` measures the first child to find the
 * end of the heading.
 */
export const newItem = (props: ItemProps, headingText = "", contentText = ""): Element => ({
  id: newId(),
  type: item,
  children: [line(heading, headingText), line(content, contentText)],
  props,
});

export type AccordionOptions = { props?: ItemProps; items?: number };

/**
 * The properties are copied for each item, so that no two items share an object. `{ items: 2 }`
 * gives two collapsed items.
 */
export const buildAccordionElements = ({ props = { isExpanded: false }, items = 1 }: AccordionOptions = {}): Element => ({
  id: newId(),
  type: list,
  children: Array.from({ length: items }, () => newItem({ ...props })),
});
