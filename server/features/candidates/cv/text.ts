/*
 * Reads the lines and links of a CV from its bytes, as PDF if they begin with "%PDF", otherwise as
 * DOCX.
 */
import { readDocx } from "./docx.ts";
import type { CvText } from "./lines.ts";
import { readPdf } from "./pdf.ts";

export async function textOf(data: Uint8Array): Promise<CvText> {
  const isPdf = String.fromCharCode(...data.subarray(0, 4)) === "%PDF";
  const { lines, links } = isPdf ? await readPdf(data) : readDocx(data);
  // Long links are dropped first, so they use up none of the 100 places.
  return { lines, links: links.filter((link) => link.length < 300).slice(0, 100) };
}
