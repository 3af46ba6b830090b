import { open } from "node:fs/promises";
import sharp from "sharp";
import { ConcurrencyLimiter } from "../../engine/concurrencyLimiter.ts";

// Resized images are stored on disk, so the library does not need to keep them in memory.
sharp.cache(false);

/** Image formats that all browsers support and that cannot contain scripts, by signature. */
const formats = [
  { format: "jpg", mimetype: "image/jpeg", signature: /^\xff\xd8\xff/ },
  { format: "png", mimetype: "image/png", signature: /^\x89PNG\r\n/ },
  { format: "gif", mimetype: "image/gif", signature: /^GIF8[79]a/ },
  { format: "webp", mimetype: "image/webp", signature: /^RIFF.{4}WEBP/s },
];

/** Limit for decoding, which needs memory for the whole image. */
export const maxPixels = 50_000_000;

export type Picture = { format: string; mimetype: string; width: number; height: number };

/** Returns format and size of an image, detected by its content. The size accounts for its orientation. */
export async function pictureOf(path: string): Promise<Picture | undefined> {
  const start = await readStart(path);
  const kind = formats.find(({ signature }) => signature.test(start));
  const found =
    kind &&
    // Reads only the header, so the size does not matter.
    (await sharp(path, { limitInputPixels: false })
      .metadata()
      .catch(() => undefined));
  return found && { format: kind.format, mimetype: kind.mimetype, ...found.autoOrient };
}

async function readStart(path: string): Promise<string> {
  const handle = await open(path);
  try {
    const { buffer, bytesRead } = await handle.read(Buffer.alloc(12), 0, 12, 0);
    return buffer.toString("latin1", 0, bytesRead);
  } finally {
    await handle.close();
  }
}

/** Fixed widths of resized copies, which limit their number. */
const widths = [64, 128, 256, 512, 1024, 2048];

type Box = { width?: number | undefined; height?: number | undefined };

/** Returns the width of the copy that covers a box; undefined if the original is smaller, or too large to decode. */
export function widthFor(picture: { width: number | null; height: number | null }, box: Box): number | undefined {
  if (!picture.width || !picture.height || !(box.width || box.height)) return undefined;
  if (picture.width * picture.height > maxPixels) return undefined;
  const requiredWidth = Math.max(box.width ?? 0, ((box.height ?? 0) * picture.width) / picture.height);
  return widths.find((width) => width >= requiredWidth && width < picture.width!);
}

/** Resizes one image at a time, because that needs memory and a shared thread. Up to 500 others can wait. */
const limiter = new ConcurrencyLimiter(1, 500);

/** Resizes an image. Damaged ones are decoded as far as possible. */
export const scale = (from: string, to: string, width: number) =>
  limiter.run(() => sharp(from, { failOn: "none", limitInputPixels: maxPixels }).autoOrient().resize({ width }).webp().toFile(to));
