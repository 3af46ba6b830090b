/*
 * Builds PDF and DOCX files in memory for tests from the same kind of lines. pdf writes its
 * objects as text, while docx turns lines into XML that docxOf zips.
 */
import { strToU8, zipSync } from "fflate";

/** Text line with optional font size and letter spacing. */
export type SampleLine = string | [text: string, size: number, spacing?: number];

/**
 * Encodes text as big-endian UTF-16, two bytes per unit, as Identity-H expects: "A" becomes
 * "0041".
 */
const hex = (text: string) => Buffer.from(text, "utf16le").swap16().toString("hex");

/** Creates a minimal PDF for tests, with adjacent columns. */
export function pdf(...columns: SampleLine[][]): string {
  const text = columns.flatMap((lines, column) => {
    let y = 800;
    return lines.map((line) => {
      const [label, size, spacing = 0] = typeof line === "string" ? [line, 10] : line;
      // A line moves down by 1.4 times its own size, so a first line of size 10 stands at 786.
      y -= size * 1.4;
      return `BT /F1 ${size} Tf ${spacing} Tc ${40 + column * 180} ${y} Td <${hex(label)}> Tj ET`;
    });
  });
  // Text is in hex here, which keeps the content ASCII, so its string length is also the byte
  // count that `/Length` needs.
  const content = text.join("\n");
  // References such as `4 0 R` point to places in this list, counted from 1, so the order must
  // stay.
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    "<< /Type /Page /Parent 2 0 R /Contents 4 0 R /MediaBox [0 0 600 840] /Resources << /Font << /F1 5 0 R >> >> >>",
    `<< /Length ${content.length} >> stream\n${content}\nendstream`,
    "<< /Type /Font /Subtype /Type0 /BaseFont /Sample /Encoding /Identity-H /ToUnicode /Identity-H /DescendantFonts [6 0 R] >>",
    "<< /Type /Font /Subtype /CIDFontType2 /BaseFont /Sample /DW 500 /CIDSystemInfo << /Registry (Adobe) /Ordering (Identity) /Supplement 0 >> >>",
  ];
  return `%PDF-1.4\n${objects.map((object, index) => `${index + 1} 0 obj ${object} endobj\n`).join("")}trailer << /Root 1 0 R >>\n`;
}

const paragraph = (line: SampleLine) => {
  const [text, size] = typeof line === "string" ? [line, 10] : line;
  return `<w:p><w:r><w:rPr><w:sz w:val="${size * 2}"/></w:rPr><w:t xml:space="preserve">${text}</w:t></w:r></w:p>`;
};

/** Creates a DOCX for tests, with columns as table cells. */
export function docx(...columns: SampleLine[][]): Uint8Array<ArrayBuffer> {
  const cells = columns.map((lines) => lines.map(paragraph).join(""));
  // A single column gets no table, and its paragraphs stand directly in the body.
  return docxOf(cells.length > 1 ? `<w:tbl><w:tr>${cells.map((cell) => `<w:tc>${cell}</w:tc>`).join("")}</w:tr></w:tbl>` : cells.join(""));
}

export const docxOf = (body: string, parts: Record<string, string> = {}) =>
  zipSync(
    Object.fromEntries(
      Object.entries({ "document.xml": `<w:document><w:body>${body}</w:body></w:document>`, ...parts }).map(([name, xml]) => [
        `word/${name}`,
        strToU8(xml),
      ]),
    ),
  ) as Uint8Array<ArrayBuffer>;
