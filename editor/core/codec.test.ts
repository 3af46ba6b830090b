import { expect, test } from "vitest";
import { WrittenDocument } from "./codec.ts";
test("smoke", () => {
  const stored = JSON.stringify({
    b: { id: "b", type: "Paragraph", value: [{ id: "e", type: "paragraph", children: [{ text: "x", bold: true }] }], meta: { order: 4 } },
  });
  const document = new WrittenDocument(stored);
  expect(document.write(document.start)).toBe(stored);
});
