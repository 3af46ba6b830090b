/*
 * Checks the three-way merge of documents. Each case builds a base and two versions from a short
 * notation, merges them and compares the joined texts of the resulting blocks; an expected
 * undefined stands for a conflict.
 */
import { expect, test } from "vitest";
import { readDocument, textOfBlock, writeDocument } from "#common/document/document.ts";
import { newBlock } from "./blocks/newBlock.ts";
import { mergeDocuments } from "./mergeDocuments.ts";

/** Writes a document. "a:One b" has two paragraphs: the first with the id "a" and the text "One", the second with "b" as id and text. */
const write = (blocks: string) =>
  writeDocument(
    blocks.split(" ").map((entry) => {
      const [id = "", text = id] = entry.split(":");
      // The root's id derives from the block's id, so a block with unchanged text is equal in all
      // versions. A random id would make it look changed on both sides.
      const root = { id: `${id}-text`, type: "paragraph", children: [{ text }] };
      return { ...newBlock("Paragraph"), id, value: [root] };
    }),
  );

test.each([
  ["each version changed another block", "a b c", "a:mine b c", "a b c:theirs", "mine b theirs"],
  ["one inserted and deleted blocks, the other changed some", "a b c", "a x c", "a:theirs b c y", "theirs x c y"],
  ["one moved a block, the other changed one", "a b c", "c a b", "a b:theirs c", "c a theirs"],
  ["one changed a block that the other deleted", "a b", "a b:mine", "a", "a mine"],
  ["both made the same change", "a b", "a:same b", "a:same b:theirs", "same theirs"],
  ["both started a document", "", "a", "b", "a b"],
  ["both changed one block, which is a conflict", "a b", "a:mine b", "a:theirs b", undefined],
])("%s", (_, base, mine, theirs, joined) => {
  // An empty base is passed on as it is: splitting "" gives one empty entry, so writing it would
  // create a document with one block instead of none.
  const text = mergeDocuments(base && write(base), write(mine), write(theirs));
  expect(text && readDocument(text).map(textOfBlock).join(" ")).toBe(joined);
});
