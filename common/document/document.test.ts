/*
 * Checks how stored document text is parsed into blocks, written back, and reduced to searchable
 * text and file ids. Parsing cases go through `readDocument` and compare the joined block texts,
 * so a wrong order or an extra block changes the string. The writing case compares exact JSON,
 * because property order matters there.
 */
import { expect, test } from "vitest";
import { readDocument, textOfBlock, documentToText, writeDocument } from "./document.ts";
import { filesOfDocument } from "./files.ts";
import type { Block } from "./types.ts";

/**
 * Without `order` the block gets no `meta` at all, which sorts it after the blocks that have a
 * position.
 */
const paragraph = (text: string, order?: number) => ({
  type: "Paragraph",
  value: [{ id: `e${text}`, type: "paragraph", children: [{ text }] }],
  ...(order !== undefined && { meta: { order } }),
});

// In the first case the orders -2, 0, 9, 9 give "12", then "3" before "4", because tied blocks
// keep their stored order.
test.each([
  [
    "blocks by their order, whatever the gaps and ties",
    { a: paragraph("3", 9), b: paragraph("1", -2), c: paragraph("4", 9), d: paragraph("2", 0) },
    "1234",
  ],
  ["blocks without `order` last", { a: paragraph("2"), b: paragraph("1", 5) }, "12"],
  ["only entries that are blocks", { a: null, b: 5, c: { type: "Paragraph" }, d: [paragraph("x")], e: paragraph("1", 0) }, "1"],
  ["nothing from a list", [paragraph("1", 0)], ""],
  ["nothing from a number", 7, ""],
  ["nothing from null", null, ""],
])("reads %s", (_, stored, expected) => {
  expect(readDocument(JSON.stringify(stored)).map(textOfBlock).join("")).toBe(expected);
});

// The strings fail in `JSON.parse`; null and undefined are first replaced by an empty text, which
// fails too.
test("text that is not a document has no searchable text and no files", () => {
  for (const text of ["", "plain words", "{", null, undefined]) {
    expect([documentToText(text), filesOfDocument(text)]).toEqual(["", []]);
  }
});

test("properties are written in a fixed order, so that equal documents have equal text", () => {
  const block = {
    more: 1,
    // The block's index replaces `order`.
    meta: { align: "left", depth: 1, order: 8, zoom: 2 },
    value: [{ props: { b: 1, a: 2 }, children: [{ code: true, bold: true, text: "x" }], type: "paragraph", id: "e" }],
    type: "Paragraph",
    id: "p",
  } as unknown as Block;
  // Order 8 becomes 0, the block's index. Names inside `props` are not sorted, so "b" stays before
  // "a".
  expect(writeDocument([block])).toBe(
    '{"p":{"id":"p","type":"Paragraph","value":[{"id":"e","type":"paragraph","children":[{"text":"x","bold":true,"code":true}],"props":{"b":1,"a":2}}],' +
      '"meta":{"order":0,"depth":1,"align":"left","zoom":2},"more":1}}',
  );
});

test("returns the searchable text and the ids of stored files", () => {
  const cell = (text: string) => ({ id: text, type: "table-data-cell", children: [{ text }] });
  const picture = (src: unknown) => ({ type: "Image", value: [{ id: "i", type: "image", children: [{ text: "" }], props: { src } }] });
  const text = JSON.stringify({
    a: {
      type: "Table",
      value: [{ id: "t", type: "table", children: [{ id: "r", type: "table-row", children: [cell("Day"), cell("Who")] }] }],
    },
    b: { type: "Paragraph", value: [{ children: [{ text: "Ask " }, { type: "link", children: [{ text: "Ira" }] }, { text: "!" }] }] },
    c: picture("/files/view/f1"),
    d: picture("https://hr.example.com/api/files/view/f2?token=secret"),
    e: picture(null),
    f: picture("/files/view/f1"),
  });
  // Cells are joined by line breaks, but a link continues its line. Pictures have no text and add
  // no empty line.
  expect(documentToText(text)).toBe("Day\nWho\nAsk Ira!");
  // "f1" occurs twice but is listed once, and the id "f2" ends at the question mark.
  expect(filesOfDocument(text)).toEqual(["f1", "f2"]);
});
