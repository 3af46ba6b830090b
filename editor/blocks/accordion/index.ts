/*
 * Describes the accordion block: a list of one or more items, each made of a heading followed by
 * its content. The content rules are put together from the element names in `items.ts`, so the
 * nesting here has to match what the builders there produce. An item's `isExpanded` property holds
 * the open state, which the content turns into a `data-state` attribute that its classes use to
 * collapse or show it.
 */
import { ChevronCircleDownRegular } from "@fluentui/react-icons";
import type { BlockKind } from "../kind.ts";
import { FoldButton } from "./FoldButton.tsx";
import { buildAccordionElements, content, heading, isOpen, item, list } from "./items.ts";

/** Collapsible items with headings. */
export const accordion: BlockKind = {
  type: "Accordion",
  name: "accordion",
  icon: ChevronCircleDownRegular,
  shortcuts: ["accordion"],
  root: list,
  elements: {
    // The line height equals that of the first line, which aligns the block's handle.
    [list]: { content: `${item}+`, className: "leading-11" },
    [item]: { content: `${heading} ${content}`, className: "border-b border-line" },
    [heading]: {
      content: "text",
      className:
        "group/heading relative flex items-start gap-1 py-2.5 leading-6 font-semibold text-ink [&:not(.ProseMirror_*)]:cursor-pointer",
      attributes: () => ({ "data-heading": "" }),
      inner: [{ tag: "div", className: "min-w-0 grow underline-offset-2 group-hover/heading:underline" }],
      Component: FoldButton,
    },
    [content]: {
      content: "text",
      // Collapsed content is invisible to the cursor and screen readers.
      className:
        "grid text-[13px]/5 transition-[grid-template-rows,visibility] duration-200 data-[state=closed]:invisible data-[state=closed]:grid-rows-[0fr] data-[state=open]:grid-rows-[1fr] print:visible! print:grid-rows-[1fr]!",
      // The state is stored on the item rather than on the content, so it is read through the
      // element's parents.
      attributes: (context) => ({ "data-state": isOpen(context) ? "open" : "closed" }),
      inner: [
        { tag: "div", className: "min-h-0 overflow-hidden" },
        { tag: "div", className: "min-h-8 pb-3" },
      ],
    },
  },
  // Only the children are handed on, not the id of the built list. The first item starts open
  // here, although the builder's own default is collapsed.
  create: () => ({ children: buildAccordionElements({ props: { isExpanded: true } }).children }),
};
