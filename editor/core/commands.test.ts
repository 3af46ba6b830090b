/*
 * Tests deleting, pasting, copying and typing on real documents, without a browser. Each test
 * writes blocks to text, loads them through WrittenDocument, applies the change to a transaction
 * or state, and compares the texts, types or properties of the resulting blocks. The deleting and
 * typing tests also write the result and read it back, so they cover serialization too.
 */
import { EditorState, Selection, TextSelection, type Transaction } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import { expect, test } from "vitest";
import { readDocument, textOfBlock, writeDocument } from "#common/document/document.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { copySelection, insertCopiedBlocks } from "./clipboard.ts";
import { typeOfBlock, WrittenDocument } from "./codec.ts";
import { deleteSelection } from "./commands.ts";
import { inserting } from "./inserting.ts";
import { keys } from "./keys.ts";

/**
 * The id is built from type and text, so texts of one type must differ within a document to keep
 * ids unique.
 */
const line = (type: string, text: string) => ({ id: `${type}${text}`, type, children: [{ text }] });
const item = (heading: string, content: string) => ({
  id: `item${heading}`,
  type: "accordion-list-item",
  children: [line("accordion-list-item-heading", heading), line("accordion-list-item-content", content)],
});
/**
 * Reads as "above", "one|first|two|second" and "below" in the notation of the expected values. The
 * letters that the cases search for depend on these words.
 */
const text = writeDocument([
  newBlock("Paragraph", { children: [{ text: "above" }] }),
  newBlock("Accordion", { children: [item("one", "first"), item("two", "second")] }),
  newBlock("Paragraph", { children: [{ text: "below" }] }),
]);

// In the first case, "above" keeps "a", the heading "one" lies fully inside the selection and is
// emptied, and "first" keeps "rst". The emptied heading remains as an element, hence the leading
// "|". In the last case both ends are in separate paragraphs, so these merge to "abow" and the
// accordion between them disappears.
test.each([
  ["from a text into the block below it", "bo", "fi", ["a", "|rst|two|second", "below"]],
  ["within the block", "ne", "co", ["above", "o|||nd", "below"]],
  ["out of the block into the text below it", "ond", "lo", ["above", "one|first|two|sec", "w"]],
  ["over the whole block", "ov", "el", ["abow"]],
  // "|" separates the texts of a block.
])("deleting %s merges no elements of a block", (_, firstLetters, lastLetters, expected) => {
  const document = new WrittenDocument(text);
  const state = EditorState.create({ doc: document.initialDoc });
  // The selection begins before `firstLetters` and ends after `lastLetters`.
  let [start, end] = [0, 0];
  state.doc.descendants((node, pos) => {
    // Keeps the first match, while the end below takes the last one. Zero can mean "not found"
    // because a text inside a block starts at 1 or later.
    if (node.text?.includes(firstLetters)) start ||= pos + node.text.indexOf(firstLetters);
    if (node.text?.includes(lastLetters)) end = pos + node.text.indexOf(lastLetters) + lastLetters.length;
  });
  const tr = deleteSelection(state.tr.setSelection(TextSelection.create(state.doc, start, end)));
  // Throws if the deletion has left content that the schema does not allow.
  tr.doc.check();
  expect(readDocument(document.write(tr.doc)).map((block) => textOfBlock(block).replaceAll("\n", "|"))).toEqual(expected);
});

// A single line takes the type of the empty block it fills. With several lines, the first fills
// the block and the next becomes a paragraph of its own.
test.each([
  ["words", "HeadingOne", ["Welcome"], ["HeadingOne: Welcome"]],
  ["lines", "NumberedList", ["Badge", "Laptop"], ["NumberedList: Badge", "Paragraph: Laptop"]],
])("%s pasted into an empty %s fill it", (_, type, lines, expected) => {
  const document = new WrittenDocument(writeDocument([newBlock(type)]));
  const { tr } = EditorState.create({ doc: document.initialDoc, selection: TextSelection.create(document.initialDoc, 1) });
  insertCopiedBlocks(tr, { blocks: lines.map((text) => newBlock("Paragraph", { children: [{ text }] })) });
  tr.doc.check();
  expect(tr.doc.children.map((node) => `${typeOfBlock(node)}: ${node.textContent}`)).toEqual(expected);
  expect(tr.selection.$head.parent.textContent).toBe(lines.at(-1));
});

test.each(["Table", "Accordion", "Code"])("an image between pasted lines is placed below the %s", (type) => {
  const document = new WrittenDocument(writeDocument([newBlock(type)]));
  // Finds the first place for a cursor at any depth, since the text of a table or accordion lies
  // deeper than that of a code block.
  const { tr } = EditorState.create({ doc: document.initialDoc, selection: Selection.atStart(document.initialDoc) });
  const [above, below] = ["above", "below"].map((text) => newBlock("Paragraph", { children: [{ text }] }));
  insertCopiedBlocks(tr, { blocks: [above!, newBlock("Image"), below!] });
  tr.doc.check();
  expect(tr.doc.children.map(typeOfBlock)).toEqual([type, "Image"]);
  // Both lines end up in the text that holds the cursor, joined by a line break, although the
  // image stood between them.
  expect(tr.selection.$head.parent.textContent).toBe("above\nbelow");
});

test("a part of a table is copied without its header row, but keeps the header column", () => {
  const cellsOf = (row: string) => [..."12"].map((column) => line("table-data-cell", row + column));
  const rows = [..."abc"].map((row) => ({ id: `row${row}`, type: "table-row", children: cellsOf(row) }));
  const table = newBlock("Table", { children: rows, props: { headerRow: true, headerColumn: true } });
  const doc = new WrittenDocument(writeDocument([table])).initialDoc;
  const positions: Record<string, number> = {};
  // Maps each cell text to its position, such as "b1", so the cell texts must be unique.
  doc.descendants((node, pos) => void (node.text && (positions[node.text] = pos)));
  const copyFrom = (first: string, last: string) => {
    const selection = TextSelection.create(doc, positions[first]!, positions[last]! + last.length);
    const [copied] = copySelection(EditorState.create({ doc, selection })).blocks;
    return [textOfBlock(copied!).replaceAll("\n", " "), copied!.value[0]!.props];
  };
  // The selection starts in the first row, so the copy includes the header row and keeps its
  // property. Starting at "b1" leaves that row out, and headerRow becomes false.
  expect(copyFrom("a1", "b2")).toEqual(["a1 a2 b1 b2", { headerRow: true, headerColumn: true }]);
  expect(copyFrom("b1", "c2")).toEqual(["b1 b2 c1 c2", { headerRow: false, headerColumn: true }]);
});

test("typing over several elements merges none of them", () => {
  const document = new WrittenDocument(text);
  const plugins = [inserting(), keys()];
  const start = EditorState.create({ doc: document.initialDoc, plugins });
  // selects from "above" to "on" in "one"
  let state = start.apply(start.tr.setSelection(TextSelection.create(start.doc, 1, 12)));
  // These are 1 and 12. "above" fills 1 to 6 and its block ends at 7; the accordion, item and
  // heading open at 7, 8 and 9, so "one" starts at 10 and 12 lies after "on".
  const { from, to } = state.selection;
  // Offers just the state and dispatch. The getter makes a handler see the new state after it has
  // dispatched.
  const view = {
    get state() {
      return state;
    },
    dispatch: (tr: Transaction) => void (state = state.apply(tr)),
  } as EditorView;
  // Asks the plugins in order until one handles the input. The insertion menu declines "/" here
  // because the selection ends in another text than it starts in, so the key plugin gets its turn.
  plugins.some((plugin) => plugin.props.handleTextInput?.call(plugin, view, from, to, "/", () => state.tr));
  expect(readDocument(document.write(state.doc)).map((block) => textOfBlock(block).replaceAll("\n", "|"))).toEqual([
    "/",
    "e|first|two|second",
    "below",
  ]);
});
