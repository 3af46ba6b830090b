import { open } from "node:fs/promises";
import sharp from "sharp";
import { ConcurrencyLimiter } from "../../engine/turns.ts";

// what was scaled lies on the disk already
sharp.cache(false);

/** The pictures that every browser draws and in which nothing can run, by their first bytes. */
const kinds = [
  { format: "jpg", mimetype: "image/jpeg", begins: /^\xff\xd8\xff/ },
  { format: "png", mimetype: "image/png", begins: /^\x89PNG\r\n/ },
  { format: "gif", mimetype: "image/gif", begins: /^GIF8[79]a/ },
  { format: "webp", mimetype: "image/webp", begins: /^RIFF.{4}WEBP/s },
];

/** Whoever draws a picture holds all of it in memory. */
export const maxPixels = 50_000_000;

export type Picture = { format: string; mimetype: string; width: number; height: number };

/** What a file is if it is a picture. Its name and what the sender says do not count; its size is that of the upright picture. */
export async function pictureOf(path: string): Promise<Picture | undefined> {
  const start = await beginningOf(path);
  const kind = kinds.find(({ begins }) => begins.test(start));
  const found =
    kind &&
    // its beginning tells all of this, so nothing is drawn however large it is
    (await sharp(path, { limitInputPixels: false })
      .metadata()
      .catch(() => undefined));
  return found && { format: kind.format, mimetype: kind.mimetype, ...found.autoOrient };
}

async function beginningOf(path: string): Promise<string> {
  const handle = await open(path);
  try {
    const { buffer, bytesRead } = await handle.read(Buffer.alloc(12), 0, 12, 0);
    return buffer.toString("latin1", 0, bytesRead);
  } finally {
    await handle.close();
  }
}

/** Copies come in these widths only, so that nobody fills the disk by asking for every size. */
const widths = [64, 128, 256, 512, 1024, 2048];

type Box = { width?: number | undefined; height?: number | undefined };

/** How wide a copy must be to cover the box; nothing where the picture itself is not wider, or too large to be drawn. */
export function widthFor(picture: { width: number | null; height: number | null }, box: Box): number | undefined {
  if (!picture.width || !picture.height || !(box.width || box.height)) return undefined;
  if (picture.width * picture.height > maxPixels) return undefined;
  const needed = Math.max(box.width ?? 0, ((box.height ?? 0) * picture.width) / picture.height);
  return widths.find((width) => width >= needed && width < picture.width!);
}

/** A picture takes much memory, and a thread that others need. */
const turns = new ConcurrencyLimiter(1, 500);

/** A damaged picture is drawn as far as it goes. */
export const scale = (from: string, to: string, width: number) =>
  turns.take(() => sharp(from, { failOn: "none", limitInputPixels: maxPixels }).autoOrient().resize({ width }).webp().toFile(to));
