import { extractLinks, extractTextItems, getDocumentProxy } from "unpdf";
import { Lines, type CvText } from "./lines.ts";

/** Maximum number of pages. */
const maxPages = 30;

type Fragment = { str: string; x: number; y: number; width: number; fontSize: number };

/** Returns the spaces between two fragments, two for wide gaps; undefined at a line break. */
function spacesBetween(last: Fragment, next: Fragment): string | undefined {
  const gap = next.x - last.x - last.width;
  const [small, large] = [last.fontSize, next.fontSize].sort((a, b) => a - b) as [number, number];
  if (Math.abs(next.y - last.y) > large / 3 || gap < -large / 2 || gap > large * 1.8) return undefined;
  return gap > large / 2 ? "  " : gap > small / 7 ? " " : "";
}

export async function readPdf(data: Uint8Array): Promise<CvText> {
  const document = await getDocumentProxy(data, { verbosity: 0 });
  const lines = new Lines();
  const links: string[] = [];
  for (let page = 1; page <= Math.min(document.numPages, maxPages) && !lines.isFull; page += 1) {
    let last: Fragment | undefined;
    for (const fragment of (await extractTextItems(document, { pages: [page] })).items.flat()) {
      if (!fragment.str.trim()) continue;
      const spaces = last && spacesBetween(last, fragment);
      if (spaces === undefined) lines.end();
      lines.add(`${spaces ?? ""}${fragment.str}`, fragment.fontSize);
      last = fragment;
    }
    lines.end();
    links.push(...(await extractLinks(document, { pages: [page] })).links.flat());
  }
  return { lines: lines.all, links };
}
