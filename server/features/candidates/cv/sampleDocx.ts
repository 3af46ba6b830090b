/*
 * Builds small DOCX files in memory for tests: each line becomes a paragraph, columns become table
 * cells, and docxOf zips the XML.
 */
import { strToU8, zipSync } from "fflate";
import type { SampleLine } from "./samplePdf.ts";

const paragraph = (line: SampleLine) => {
  // `w:sz` counts half points, so the default size 10 is written as 20.
  const [text, size] = typeof line === "string" ? [line, 10] : line;
  return `<w:p><w:r><w:rPr><w:sz w:val="${size * 2}"/></w:rPr><w:t xml:space="preserve">${text}</w:t></w:r></w:p>`;
};

/** A DOCX file with these lines, for tests; several columns are cells of a table. */
export function docx(...columns: SampleLine[][]): Uint8Array<ArrayBuffer> {
  const cells = columns.map((lines) => lines.map(paragraph).join(""));
  return docxOf(cells.length > 1 ? `<w:tbl><w:tr>${cells.map((cell) => `<w:tc>${cell}</w:tc>`).join("")}</w:tr></w:tbl>` : cells.join(""));
}

/**
 * An entry "document.xml" in `parts` replaces the one built from `body`, because it is spread
 * later.
 */
export const docxOf = (body: string, parts: Record<string, string> = {}) =>
  zipSync(
    Object.fromEntries(
      Object.entries({ "document.xml": `<w:document><w:body>${body}</w:body></w:document>`, ...parts }).map(([name, xml]) => [
        `word/${name}`,
        strToU8(xml),
      ]),
    ),
  ) as Uint8Array<ArrayBuffer>;
