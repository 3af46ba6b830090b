import { EditorState, TextSelection } from "prosemirror-state";
import { expect, test } from "vitest";
import { readDocument, textOfBlock, writeDocument } from "#common/document/document.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { WrittenDocument } from "./codec.ts";
import { deleteSelected } from "./commands.ts";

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
])("deleting %s joins nothing across its parts", (_, from, to, expected) => {
  const document = new WrittenDocument(text);
  const state = EditorState.create({ doc: document.start });
  let [start, end] = [0, 0];
  state.doc.descendants((node, pos) => {
    if (node.text?.includes(from)) start ||= pos + node.text.indexOf(from);
    if (node.text?.includes(to)) end = pos + node.text.indexOf(to) + to.length;
  });
  const tr = deleteSelected(state.tr.setSelection(TextSelection.create(state.doc, start, end)));
  tr.doc.check();
  expect(readDocument(document.write(tr.doc)).map((block) => textOfBlock(block).replaceAll("\n", "|"))).toEqual(expected);
});
