import { readFile } from "node:fs/promises";
import { unzipSync, strFromU8 } from "fflate";
import { extractLinks, extractText, getDocumentProxy } from "unpdf";

export type CvText = { text: string; links: string[] };

/** Whoever a CV tells of stands at its beginning. */
const mostPages = 30;
const mostText = 100_000;
/** Of all parts of a document together. */
const mostUnpacked = 20 * 2 ** 20;

async function readPdf(data: Uint8Array): Promise<CvText> {
  const document = await getDocumentProxy(data, { verbosity: 0 });
  const read: CvText = { text: "", links: [] };
  for (let page = 1; page <= Math.min(document.numPages, mostPages) && read.text.length < mostText; page += 1) {
    const { text } = await extractText(document, { pages: [page], mergePages: true });
    read.text += `${text}\n`;
    read.links.push(...(await extractLinks(document, { pages: [page] })).links.flat());
  }
  return read;
}

const entities: Record<string, string> = { amp: "&", lt: "<", gt: ">", quot: '"', apos: "'" };
const plain = (xml: string) =>
  xml
    .replace(/&#(x?[\da-f]{1,5});/gi, (_, code: string) => String.fromCodePoint(Number(`0${code}`)))
    .replace(/&(\w+);/g, (whole, name: string) => entities[name] ?? whole);

function readDocx(data: Uint8Array): CvText {
  let unpacked = 0;
  const files = unzipSync(data, {
    filter({ name, originalSize }) {
      const isWanted = /^word\/(document|header\d*)\.xml$|^word\/_rels\/document\.xml\.rels$/.test(name);
      if (isWanted) unpacked += originalSize;
      if (unpacked > mostUnpacked) throw new Error("The document is too long");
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

/** Nobody writes such words, and patterns would take long with them. */
const endless = /\S{300,}/g;

/** What a document says, and where its links lead. */
export async function textOf(path: string): Promise<CvText> {
  const data = new Uint8Array(await readFile(path));
  const { text, links } = strFromU8(data.subarray(0, 4)) === "%PDF" ? await readPdf(data) : readDocx(data);
  return { text: text.slice(0, mostText).replace(endless, " "), links: links.filter((link) => link.length < 300).slice(0, 100) };
}
