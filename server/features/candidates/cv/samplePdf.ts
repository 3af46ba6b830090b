/** A line of a CV: how large its letters are, and how far apart. */
export type SampleLine = string | [text: string, size: number, spacing?: number];

const hex = (text: string) => Buffer.from(text, "utf16le").swap16().toString("hex");

/** The smallest PDF file with these lines, for tests; several columns stand side by side. */
export function pdf(...columns: SampleLine[][]): string {
  const text = columns.flatMap((lines, column) => {
    let y = 800;
    return lines.map((line) => {
      const [written, size, spacing = 0] = typeof line === "string" ? [line, 10] : line;
      y -= size * 1.4;
      return `BT /F1 ${size} Tf ${spacing} Tc ${40 + column * 180} ${y} Td <${hex(written)}> Tj ET`;
    });
  });
  const content = text.join("\n");
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    "<< /Type /Page /Parent 2 0 R /Contents 4 0 R /MediaBox [0 0 600 840] /Resources << /Font << /F1 5 0 R >> >> >>",
    `<< /Length ${content.length} >> stream\n${content}\nendstream`,
    "<< /Type /Font /Subtype /Type0 /BaseFont /Sample /Encoding /Identity-H /ToUnicode /Identity-H /DescendantFonts [6 0 R] >>",
    "<< /Type /Font /Subtype /CIDFontType2 /BaseFont /Sample /DW 500 /CIDSystemInfo << /Registry (Adobe) /Ordering (Identity) /Supplement 0 >> >>",
  ];
  return `%PDF-1.4\n${objects.map((object, place) => `${place + 1} 0 obj ${object} endobj\n`).join("")}trailer << /Root 1 0 R >>\n`;
}
