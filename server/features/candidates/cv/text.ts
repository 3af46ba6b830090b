import { readFile } from "node:fs/promises";
import { unzipSync, strFromU8 } from "fflate";
import { extractLinks, extractText, getDocumentProxy } from "unpdf";

export type CvText = { text: string; links: string[] };

/** A document that says more than this is no CV. */
const mostPages = 30;
const mostUnpacked = 20 * 2 ** 20;

async function readPdf(data: Uint8Array): Promise<CvText> {
  const document = await getDocumentProxy(data);
  if (document.numPages > mostPages) throw new Error("The document is too long");
  const { text } = await extractText(document, { mergePages: false });
  return { text: text.join("\n"), links: (await extractLinks(document)).links.flat() };
}

const entities: Record<string, string> = { amp: "&", lt: "<", gt: ">", quot: '"', apos: "'" };
const plain = (xml: string) =>
  xml
    .replace(/&#(x?[\da-f]{1,5});/gi, (_, code: string) => String.fromCodePoint(Number(`0${code}`)))
    .replace(/&(\w+);/g, (whole, name: string) => entities[name] ?? whole);

function readDocx(data: Uint8Array): CvText {
  const files = unzipSync(data, {
    filter({ name, originalSize }) {
      const isWanted = /^word\/(document|header\d*)\.xml$|^word\/_rels\/document\.xml\.rels$/.test(name);
      if (isWanted && originalSize > mostUnpacked) throw new Error("The document is too long");
      return isWanted;
    },
  });
  const contents = Object.entries(files).map(([name, content]) => ({ name, xml: strFromU8(content) }));
  const parts = contents.filter(({ name }) => name.endsWith(".xml")).toSorted((a, b) => b.name.localeCompare(a.name));
  if (parts.length === 0) throw new Error("This is no text document");
  const text = parts
    .map(({ xml }) =>
      plain(
        xml
          .replace(/<\/w:p>|<w:(br|cr)\b[^>]*>/g, "\n")
          .replace(/<w:tab\/>/g, "\t")
          .replace(/<[^>]+>/g, ""),
      ),
    )
    .join("\n");
  const links = contents.flatMap(({ name, xml }) =>
    name.endsWith(".rels") ? [...xml.matchAll(/Target="((?:https?|mailto|tel):[^"]+)"/g)].map(([, link]) => plain(link!)) : [],
  );
  return { text, links };
}

/** What a document says, and where its links lead. */
export async function textOf(path: string): Promise<CvText> {
  const data = new Uint8Array(await readFile(path));
  return strFromU8(data.subarray(0, 4)) === "%PDF" ? readPdf(data) : readDocx(data);
}
