/*
 * Turns a PDF into text lines and link targets, page by page. The position and size of each
 * fragment, compared with the one before, decide whether it continues the line. Reading ends after
 * 30 pages or with the page that fills `Lines`.
 */
import { extractLinks, extractTextItems, getDocumentProxy } from "unpdf";
import { Lines, type CvText } from "./lines.ts";

/** Maximum number of pages. */
const maxPages = 30;

type Fragment = { str: string; x: number; y: number; width: number; fontSize: number };

/**
 * Returns the spaces between two fragments: none, one, or two for wide gaps. Returns undefined if they are in different lines or columns.
 */
function spacesBetween(previous: Fragment, next: Fragment): string | undefined {
  const gap = next.x - previous.x - previous.width;
  const [small, large] = [previous.fontSize, next.fontSize].sort((a, b) => a - b) as [number, number];
  const isOtherLine = Math.abs(next.y - previous.y) > large / 3;
  const isOtherColumn = gap < -large / 2 || gap > large * 1.8;
  if (isOtherLine || isOtherColumn) return undefined;
  // Two spaces keep letter-spaced words apart when `Lines` joins their letters. At size 10, a gap
  // of 6 gives two spaces, 2 gives one, and 1 gives none.
  if (gap > large / 2) return "  ";
  return gap > small / 7 ? " " : "";
}

export async function readPdf(data: Uint8Array): Promise<CvText> {
  const document = await getDocumentProxy(data, { verbosity: 0 });
  const lines = new Lines();
  const links: string[] = [];
  for (let page = 1; page <= Math.min(document.numPages, maxPages) && !lines.isFull; page += 1) {
    let previous: Fragment | undefined;
    for (const fragment of (await extractTextItems(document, { pages: [page] })).items.flat()) {
      if (!fragment.str.trim()) continue;
      const spaces = previous && spacesBetween(previous, fragment);
      // An empty string continues the line, so only undefined may end it.
      if (spaces === undefined) lines.end();
      lines.add(`${spaces ?? ""}${fragment.str}`, fragment.fontSize);
      previous = fragment;
    }
    lines.end();
    links.push(...(await extractLinks(document, { pages: [page] })).links.flat());
  }
  return { lines: lines.all, links };
}
