/*
 * Checks how mergeDocuments joins two edited versions of a common base. A row gives all three
 * documents in a shorthand that becomes stored documents before the merge, and the result is
 * reduced to the texts of its blocks, joined by spaces.
 */
import { expect, test } from "vitest";
import { readDocument, textOfBlock, writeDocument } from "#common/document/document.ts";
import { newBlock } from "./blocks/newBlock.ts";
import { mergeDocuments } from "./joinDocuments.ts";

/** Parses "a:One b" as two paragraphs by id. Without text, the id is also the content. */
const write = (blocks: string) =>
  writeDocument(
    blocks.split(" ").map((entry) => {
      const [id = "", text = id] = entry.split(":");
      const root = { id: `${id}-text`, type: "paragraph", children: [{ text }] };
      return { ...newBlock("Paragraph"), id, value: [root] };
    }),
  );

test.each([
  ["each has written into another block", "a b c", "a:mine b c", "a b c:theirs", "mine b theirs"],
  ["one has put in and deleted, the other has written", "a b c", "a x c", "a:theirs b c y", "theirs x c y"],
  ["one has moved, the other has written", "a b c", "c a b", "a b:theirs c", "c a theirs"],
  ["one has written where the other has deleted", "a b", "a b:mine", "a", "a mine"],
  ["both have written the same", "a b", "a:same b", "a:same b:theirs", "same theirs"],
  ["both have begun a text", "", "a", "b", "a b"],
  ["both have written into one block", "a b", "a:mine b", "a:theirs b", undefined],
])("%s", (_, base, mine, theirs, joined) => {
  // An empty base is passed on as "", because write("") would give one paragraph with an empty id
  // instead of no blocks. The conflict in the last row has to return undefined, which `text &&`
  // lets through to the comparison.
  const text = mergeDocuments(base && write(base), write(mine), write(theirs));
  expect(text && readDocument(text).map(textOfBlock).join(" ")).toBe(joined);
});
