/*
 * Checks that stored documents survive loading, editing, undoing and writing without losing data
 * the editor does not know. Each sample is opened through WrittenDocument into an editor state
 * with history and unique ids, and changes run as commands without a view. The fixed samples are
 * compared with their original text, and then all are combined into one document for seeded random
 * edits. Both kinds of test end by undoing back to the exact text they started with.
 */
import { history, undo } from "prosemirror-history";
import { EditorState, TextSelection, type Command, type Transaction } from "prosemirror-state";
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { readDocument, writeDocument } from "#common/document/document.ts";
import type { Block } from "#common/document/types.ts";
import { blockKinds } from "../blocks/index.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { DocumentView } from "../rendering/DocumentView.tsx";
import { selectMore, selectCurrentBlock } from "./blockKeys.ts";
import { copySelection, insertCopiedBlocks } from "./clipboard.ts";
import { blockFrom, WrittenDocument } from "./codec.ts";
import {
  alignBlocks,
  deleteSelection,
  deleteSelectionCommand,
  indent,
  moveBlocks,
  insertBlockOfType,
  toggle,
  convertTo,
} from "./commands.ts";
import { uniqueIds } from "./uniqueIds.ts";
import { setLink } from "./links.ts";
import { splitBlock, joinAbove, joinBelow, lineBreak } from "./writingKeys.ts";

/**
 * `more` is spread last, so it can replace the derived id, as the table rows do with "r1" and
 * "r2".
 */
const element = (type: string, children: unknown, more = {}) => ({ id: `e${type.replaceAll("-", "")}`, type, children, ...more });
const block = (type: string, value: unknown, more = {}) => ({ id: "stored", type, value, meta: { order: 4, depth: 1 }, ...more });

/** Documents of other versions, with one block each. */
const stored: Record<string, object> = {
  "marks and a link": block("Paragraph", [
    element("paragraph", [
      { text: "Read " },
      { text: "this", bold: true, code: true },
      { text: "" },
      { id: "l1", type: "link", children: [{ text: "a" }, { text: "b", italic: true }], props: { url: "x.com", rel: "me" }, seen: 1 },
      { text: "" },
    ]),
  ]),
  "unknown properties everywhere": block(
    "HeadingTwo",
    [
      element(
        "heading-two",
        [
          { text: "a", glow: "red" },
          { text: "b", bold: false },
        ],
        { props: { fold: true }, author: "x" },
      ),
    ],
    { meta: { order: 1, align: "center", zoom: 2 }, comment: [1] },
  ),
  "no depth and no props": block("TodoList", [element("todo-list", [{ text: "x" }])], { meta: { order: 9 } }),
  "adjacent texts with equal marks": block("Blockquote", [element("blockquote", [{ text: "a" }, { text: "b" }, { text: "" }])]),
  "code with marks": block("Code", [element("code", [{ text: "a\n", bold: true }, { text: "b" }])]),
  "an unknown block": block("Poll", [element("poll", [element("answer", [{ text: "Tea" }])])]),
  "an unknown element": block("Paragraph", [element("paragraph", [{ text: "a" }, element("mention", [{ text: "@b" }])])]),
  "two roots": block("Paragraph", [element("paragraph", [{ text: "a" }]), element("paragraph", [{ text: "b" }])]),
  "no root": block("Paragraph", []),
  "a divider with text": block("Divider", [element("divider", [{ text: "hidden" }], { props: { nodeType: "void" } })]),
  "a root without children": block("Paragraph", [{ id: "x", type: "paragraph" }]),
  "children that are no elements": block("Paragraph", [element("paragraph", [null, 5, "text"])]),
  "an item without `isExpanded`": block("Accordion", [
    element("accordion-list", [
      element("accordion-list-item", [
        element("accordion-list-item-heading", [{ text: "Q", bold: true }]),
        element("accordion-list-item-content", [{ text: "" }]),
      ]),
    ]),
  ]),
  "an accordion with an unknown structure": block("Accordion", [
    element("accordion-list", [element("accordion-list-item", [{ text: "Q" }])]),
  ]),
  "a ragged table": block("Table", [
    element("table", [
      element("table-row", [element("table-data-cell", [{ text: "a\nb" }], { props: { width: -5, span: 2 } })], { id: "r1" }),
      element("table-row", [], { id: "r2", props: { nodeType: "block" } }),
    ]),
  ]),
  "a small heading": block("HeadingSix", [element("heading-six", [{ text: "a" }], { props: { nodeType: "block" } })]),
  "no ids": block("Paragraph", [{ type: "paragraph", children: [{ text: "a" }] }]),
};

/**
 * The negative delay gives edits their own undo step even within the same millisecond. The depth
 * has to exceed the 250 random steps, or the oldest could no longer be undone.
 */
const plugins = [history({ newGroupDelay: -1, depth: 1000 }), uniqueIds()];
const open = (text: string) => {
  const document = new WrittenDocument(text);
  return { document, state: EditorState.create({ doc: document.initialDoc, plugins }) };
};
/**
 * Returns the state unchanged if the command dispatches nothing, so a command that does not apply
 * is simply a step without effect.
 */
const run = (state: EditorState, command: Command) => {
  let next = state;
  command(state, (tr) => void (next = state.apply(tr)));
  return next;
};
/**
 * Wraps a function that builds a transaction so that it runs like any other command. It also
 * receives the state, which copying the selection needs.
 */
const change =
  (make: (tr: Transaction, state: EditorState) => Transaction): Command =>
  (state, dispatch) => {
    dispatch?.(make(state.tr, state));
    return true;
  };
/** Writing an edited document numbers its blocks again, from 0. */
const withoutOrder = ({ meta: { order: _, ...meta }, ...rest }: Block) => ({ ...rest, meta });

// The typed block has order 20, above that of every sample, so it comes last and the stored block
// is at position 0.
test.each(Object.entries(stored))("preserves and renders %s", (_, entry) => {
  const typed = newBlock("Paragraph", { children: [{ text: "typed" }] });
  const text = JSON.stringify({ stored: entry, [typed.id]: { ...typed, meta: { order: 20 } } });
  const { document, state } = open(text);
  // Without edits, the text must come back character for character, including the gaps in the
  // order numbers.
  expect(document.write(state.doc)).toBe(text);
  expect(renderToStaticMarkup(createElement(DocumentView, { blocks: readDocument(text) }))).toContain("typed");

  // Edits the typed block, and then the stored one, whose change is undone.
  const last = state.doc.content.size - 1;
  // The last position before the closing token of the final paragraph, so "typed" becomes
  // "typed!".
  const edited = state.apply(state.tr.insertText("!", last));
  // Replaces the whole attribute, which also drops the type and the unknown properties. A single
  // undo must bring them back while the "!" stays.
  const touched = edited.apply(edited.tr.setNodeAttribute(0, "block", { id: "stored", meta: { depth: 7 } }));
  const written = document.write(run(touched, undo).doc);
  expect(withoutOrder(readDocument(written)[0]!)).toEqual(withoutOrder(readDocument(text)[0]!));
  expect(written).toContain("typed!");
  // The second undo also removes the "!", and then even the original order numbers must return.
  expect(document.write(run(run(touched, undo), undo).doc)).toBe(text);
});

test("unknown properties are preserved when the surrounding text changes", () => {
  const { document, state } = open(JSON.stringify({ stored: stored["unknown properties everywhere"] }));
  // The text starts at 1, after the heading's opening token, so 3 is the position behind "ab". The
  // new letter joins the second text and takes over its `bold: false`, while the order changes
  // from 1 to 0.
  const written = document.write(state.apply(state.tr.insertText("c", 3)).doc);
  expect(readDocument(written)[0]).toEqual({
    id: "stored",
    type: "HeadingTwo",
    value: [
      {
        id: "eheadingtwo",
        type: "heading-two",
        children: [
          { text: "a", glow: "red" },
          { text: "bc", bold: false },
        ],
        props: { fold: true },
        author: "x",
      },
    ],
    meta: { order: 0, align: "center", zoom: 2 },
    comment: [1],
  });
});

/** Deterministic random numbers. */
function randomNumbers(seed: number) {
  // The seed must not be 0 or a multiple of the modulus, because the state would then stay 0.
  // Products remain below 2^53, so the arithmetic is exact. Seed 7919 first gives 382258049, which
  // is 2 for `random(3)`.
  let state = seed;
  return (below: number) => {
    state = (state * 48271) % 2147483647;
    return state % below;
  };
}

const types = blockKinds.map(({ type }) => type);

test.each(Array.from({ length: 20 }, (_, i) => i + 1))("random edits result in a valid document and can be undone, run %i", (seed) => {
  const random = randomNumbers(seed * 7919);
  // The samples share the id "stored", so each gets its own key and id here, and its index as
  // order.
  const entries = Object.values(stored).map((entry, order) => [`b${order}`, { ...entry, id: `b${order}`, meta: { order } }]);
  // Every element needs a unique id.
  let count = 0;
  // Puts a counter behind the "e" of generated ids: the first "eparagraph" becomes "e0paragraph",
  // the next "eheadingtwo" becomes "e1headingtwo". Ids with another first letter stay as they are.
  const text = JSON.stringify(Object.fromEntries(entries)).replace(/"id":"e/g, () => `"id":"e${count++}`);
  const { document, state: start } = open(text);
  let state = start;

  // These are functions so that random arguments are drawn when a command is picked, not once for
  // the whole run.
  const commands: (() => Command)[] = [
    () => splitBlock,
    () => joinAbove,
    () => joinBelow,
    () => lineBreak,
    () => deleteSelectionCommand,
    () => selectCurrentBlock,
    () => selectMore,
    () => indent(random(2) ? 1 : -1),
    () => alignBlocks("right"),
    () => moveBlocks(random(2) ? 1 : -1),
    () => toggle("bold"),
    () => setLink(random(2) ? "https://example.com" : ""),
    () => convertTo(types[random(types.length)]!),
    () => change((tr) => insertBlockOfType(tr, types[random(types.length)]!)),
    () => change((tr) => deleteSelection(tr).insertText("word ")),
    () => change((tr, now) => insertCopiedBlocks(tr, copySelection(now))),
  ];
  for (let step = 0; step < 250; step++) {
    // About one step in three keeps the selection of the previous command, so that block
    // selections and selected texts are edited too.
    if (random(3)) {
      const [anchor, head] = [random(state.doc.content.size), random(state.doc.content.size)];
      // Two of three new selections are a cursor, since both ends are then the anchor.
      const selection = TextSelection.between(state.doc.resolve(anchor), state.doc.resolve(random(3) ? anchor : head));
      state = state.apply(state.tr.setSelection(selection));
    }
    state = run(state, commands[random(commands.length)]!());
    // Throws if a node's content or marks violate the schema.
    state.doc.check();
    const written = document.write(state.doc);
    const reloaded = new WrittenDocument(written);
    // Loading the written text must give the same blocks as the edited document. Both sides are
    // written the same way, so they can be compared as strings.
    expect(writeDocument(reloaded.initialDoc.children.map(blockFrom))).toBe(writeDocument(state.doc.children.map(blockFrom)));
    // Covers the ids of blocks and their root elements. Missing ids are filtered out, because a
    // sample may have none.
    const ids = readDocument(written).flatMap(({ id, value }) => [id, ...value.map((root) => root.id)]);
    expect(new Set(ids.filter(Boolean)).size).toBe(ids.filter(Boolean).length);
  }
  // Compares only the document, not the selection, and stops at the first match. The limit ends
  // the loop if undo never gets back to the start, and the next check then fails.
  for (let steps = 0; steps < 1000 && !state.doc.eq(start.doc); steps++) state = run(state, undo);
  expect(document.write(state.doc)).toBe(text);
});
