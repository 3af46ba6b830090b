// @vitest-environment jsdom
import { undo } from "prosemirror-history";
import { TextSelection, type Transaction } from "prosemirror-state";
import { expect, test } from "vitest";
import { readDocument, textOfBlock, writeDocument } from "#common/document/document.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { Editor } from "./Editor.ts";

// The other user's block is added above the cursor, so an unchanged position would point to
// different text. The typed hyphen reveals where the cursor ended up.
test("the cursor stays in its text when the form applies another user's change", () => {
  const [first, second] = ["first", "second"].map((text) => newBlock("Paragraph", { children: [{ text }] }));
  const editor = new Editor(document.createElement("div"), writeDocument([first!, second!]));
  const { view } = editor;
  // Places the cursor before "cond".
  const position = view.state.doc.content.size - "cond".length - 1;
  // The subtracted 1 is the closing token of the last paragraph. The paragraphs have sizes 7 and
  // 8, so the position is 15 - 4 - 1 = 10, right after "se".
  view.dispatch(view.state.tr.setSelection(TextSelection.create(view.state.doc, position)));

  const added = newBlock("Paragraph", { children: [{ text: "added" }] });
  editor.receiveText(writeDocument([first!, added, second!]));
  // Receiving a text does not call `onChange`, so this holds only what the typed hyphen causes to
  // be written.
  let written = "";
  editor.onChange = (text) => void (written = text);
  view.dispatch(view.state.tr.insertText("-"));
  expect(readDocument(written).map(textOfBlock)).toEqual(["first", "added", "se-cond"]);
});

// The changes follow the typing without a pause, when the history could merge them into one step.
// Undo would then remove "Olena" as well. Positions 1 to 6 enclose its five letters.
test.each<[string, (tr: Transaction) => Transaction]>([
  ["text replaced by a letter", (tr) => tr.insertText("x", 1, 6)],
  ["deleted text", (tr) => tr.delete(1, 6)],
  ["the text before a pasted one", (tr) => tr.insertText(" Bohdan", 6).setMeta("paste", true)],
])("undo restores %s, also right after typing", (_, change) => {
  const { view } = new Editor(document.createElement("div"), undefined);
  view.dispatch(view.state.tr.insertText("Olena"));
  view.dispatch(change(view.state.tr));
  undo(view.state, view.dispatch);
  expect(view.state.doc.textContent).toBe("Olena");
});
