import { EditorState, TextSelection, type Transaction } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import { expect, test } from "vitest";
import { readDocument, textOfBlock, writeDocument } from "#common/document/document.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { insertCopiedBlocks } from "./clipboard.ts";
import { typeOfBlock, WrittenDocument } from "./codec.ts";
import { deleteSelection } from "./commands.ts";
import { inserting } from "./inserting.ts";
import { keys } from "./keys.ts";

const line = (type: string, text: string) => ({ id: `${type}${text}`, type, children: [{ text }] });
const item = (heading: string, content: string) => ({
  id: `item${heading}`,
  type: "accordion-list-item",
  children: [line("accordion-list-item-heading", heading), line("accordion-list-item-content", content)],
});
const text = writeDocument([
  newBlock("Paragraph", { children: [{ text: "above" }] }),
  newBlock("Accordion", { children: [item("one", "first"), item("two", "second")] }),
  newBlock("Paragraph", { children: [{ text: "below" }] }),
]);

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
    if (node.text?.includes(firstLetters)) start ||= pos + node.text.indexOf(firstLetters);
    if (node.text?.includes(lastLetters)) end = pos + node.text.indexOf(lastLetters) + lastLetters.length;
  });
  const tr = deleteSelection(state.tr.setSelection(TextSelection.create(state.doc, start, end)));
  tr.doc.check();
  expect(readDocument(document.write(tr.doc)).map((block) => textOfBlock(block).replaceAll("\n", "|"))).toEqual(expected);
});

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

test("typing over several elements merges none of them", () => {
  const document = new WrittenDocument(text);
  const plugins = [inserting(), keys()];
  const start = EditorState.create({ doc: document.initialDoc, plugins });
  let state = start.apply(start.tr.setSelection(TextSelection.create(start.doc, 1, 12)));
  const { from, to } = state.selection;
  const view = {
    get state() {
      return state;
    },
    dispatch: (tr: Transaction) => void (state = state.apply(tr)),
  } as EditorView;
  plugins.some((plugin) => plugin.props.handleTextInput?.call(plugin, view, from, to, "/", () => state.tr));
  expect(readDocument(document.write(state.doc)).map((block) => textOfBlock(block).replaceAll("\n", "|"))).toEqual([
    "/",
    "e|first|two|second",
    "below",
  ]);
});
