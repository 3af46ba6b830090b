import { extractLinks, extractTextItems, getDocumentProxy } from "unpdf";
import { Lines, type CvText } from "./lines.ts";

/** Maximum number of pages. */
const mostPages = 30;

type Piece = { str: string; x: number; y: number; width: number; fontSize: number };

/** Returns the spaces between two fragments, two for wide gaps; undefined at a line break. */
function blanksBetween(last: Piece, next: Piece): string | undefined {
  const gap = next.x - last.x - last.width;
  const [small, large] = [last.fontSize, next.fontSize].sort((a, b) => a - b) as [number, number];
  if (Math.abs(next.y - last.y) > large / 3 || gap < -large / 2 || gap > large * 1.8) return undefined;
  return gap > large / 2 ? "  " : gap > small / 7 ? " " : "";
}

export async function readPdf(data: Uint8Array): Promise<CvText> {
  const document = await getDocumentProxy(data, { verbosity: 0 });
  const lines = new Lines();
  const links: string[] = [];
  for (let page = 1; page <= Math.min(document.numPages, mostPages) && !lines.isFull; page += 1) {
    let last: Piece | undefined;
    for (const piece of (await extractTextItems(document, { pages: [page] })).items.flat()) {
      if (!piece.str.trim()) continue;
      const blanks = last && blanksBetween(last, piece);
      if (blanks === undefined) lines.end();
      lines.add(`${blanks ?? ""}${piece.str}`, piece.fontSize);
      last = piece;
    }
    lines.end();
    links.push(...(await extractLinks(document, { pages: [page] })).links.flat());
  }
  return { lines: lines.all, links };
}
