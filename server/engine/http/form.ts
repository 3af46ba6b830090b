import { createWriteStream } from "node:fs";
import { rm } from "node:fs/promises";
import type { IncomingMessage } from "node:http";
import { pipeline } from "node:stream/promises";
import { Busboy, type BusboyHeaders } from "@fastify/busboy";
import { unprocessable, HttpError } from "../httpError.ts";
import type { FileStorage, Upload } from "../fileStorage.ts";
import { freeMemoryWhileReading } from "./freeMemory.ts";

/** Maximum size of a form without its files, in bytes. */
const maxOverhead = 2 ** 16;
const maxFiles = 20;

const tooLargeError = (maxFileSize: number) => new HttpError(413, "tooLargeFile", undefined, { most: maxFileSize / 2 ** 20 });

export const isForm = (request: IncomingMessage) => /^multipart\/form-data\b/i.test(request.headers["content-type"] ?? "");

function openForm(headers: IncomingMessage["headers"], fileSize: number) {
  try {
    return new Busboy({ headers: headers as BusboyHeaders, limits: { fileSize, files: maxFiles, fields: 0 } });
  } catch {
    throw unprocessable("unreadable");
  }
}

/** Decodes characters that browsers escape in file names. */
const decodeFileName = (name: string) => name.replaceAll("%22", '"').replace(/%0[AD]/g, " ");

/** Streams the files of a form to disk, without loading them into memory. */
export async function readFiles(request: IncomingMessage, fileStorage: FileStorage, maxFileSize: number): Promise<Upload[]> {
  const size = Number(request.headers["content-length"] ?? 0);
  if (size > maxFileSize + maxOverhead) throw tooLargeError(maxFileSize);
  // Rejects uploads for which there is no space before they are transferred.
  if (!fileStorage.hasSpaceFor(size)) throw new HttpError(507, "diskFull");
  const form = openForm(request.headers, maxFileSize);
  const uploads: Upload[] = [];
  const streams: Promise<void>[] = [];
  // An error ends all streams. Otherwise, an aborted form would leave its last file open, and a full disk would block the form.
  const failed = new AbortController();
  const { signal } = failed;
  const track = (stream: Promise<void>) => streams.push(stream.catch((error: unknown) => failed.abort(signal.reason ?? error)));
  let isTooLarge = false;
  form.on("filesLimit", () => (isTooLarge = true));

  form.on("file", (_field, content, name = "", _encoding, type = "") => {
    const upload = { name: decodeFileName(name), type, size: 0, path: fileStorage.newUploadPath() };
    uploads.push(upload);
    content.on("limit", () => (isTooLarge = true));
    const written = pipeline(content, createWriteStream(upload.path, { flags: "wx", mode: 0o600 }), { signal });
    track(written.then(() => void (upload.size = content.bytesRead)));
  });
  freeMemoryWhileReading(request);
  track(pipeline(request, form, { signal }));
  // `streams` grows while the form is read.
  for (const stream of streams) await stream;

  if (!isTooLarge && !signal.aborted) return uploads;
  await discardUploads(uploads);
  if (isTooLarge) throw tooLargeError(maxFileSize);
  // Errors of the system, such as a full disk, are passed on. All others mean that the form is damaged.
  throw "syscall" in signal.reason ? signal.reason : unprocessable("unreadable");
}

/** Deletes the temporary files. Stored ones have been moved. */
export const discardUploads = (uploads: Upload[]) => Promise.all(uploads.map(({ path }) => rm(path, { force: true })));
