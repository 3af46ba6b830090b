import { createWriteStream } from "node:fs";
import { rm } from "node:fs/promises";
import type { IncomingMessage } from "node:http";
import { pipeline } from "node:stream/promises";
import { Busboy, type BusboyHeaders } from "@fastify/busboy";
import { broken, HttpError } from "../refusal.ts";
import type { Contents, Upload } from "../uploads.ts";
import { tidyWhileReading } from "./tidy.ts";

/** Maximum size of a form without its files, in bytes. */
const wrapping = 2 ** 16;
const mostFiles = 20;

const tooLarge = (largest: number) => new HttpError(413, "tooLargeFile", undefined, { most: largest / 2 ** 20 });

export const isForm = (request: IncomingMessage) => /^multipart\/form-data\b/i.test(request.headers["content-type"] ?? "");

function openForm(headers: IncomingMessage["headers"], fileSize: number) {
  try {
    return new Busboy({ headers: headers as BusboyHeaders, limits: { fileSize, files: mostFiles, fields: 0 } });
  } catch {
    throw broken("unreadable");
  }
}

/** Decodes characters that browsers escape in file names. */
const asTyped = (name: string) => name.replaceAll("%22", '"').replace(/%0[AD]/g, " ");

/** Streams the files of a form to disk, without loading them into memory. */
export async function readFiles(request: IncomingMessage, contents: Contents, largest: number): Promise<Upload[]> {
  const size = Number(request.headers["content-length"] ?? 0);
  if (size > largest + wrapping) throw tooLarge(largest);
  // Rejects uploads for which there is no space before they are transferred.
  if (!contents.hasRoomFor(size)) throw new HttpError(507, "diskFull");
  const form = openForm(request.headers, largest);
  const uploads: Upload[] = [];
  const steps: Promise<void>[] = [];
  // An aborted form leaves its last file open, and a full disk blocks the form.
  const failed = new AbortController();
  const { signal } = failed;
  const run = (step: Promise<void>) => steps.push(step.catch((error: unknown) => failed.abort(signal.reason ?? error)));
  let isTooLarge = false;
  form.on("filesLimit", () => (isTooLarge = true));

  form.on("file", (_field, content, name = "", _encoding, type = "") => {
    const upload = { name: asTyped(name), type, size: 0, path: contents.incoming() };
    uploads.push(upload);
    content.on("limit", () => (isTooLarge = true));
    const written = pipeline(content, createWriteStream(upload.path, { flags: "wx", mode: 0o600 }), { signal });
    run(written.then(() => void (upload.size = content.bytesRead)));
  });
  tidyWhileReading(request);
  run(pipeline(request, form, { signal }));
  // `steps` grows while the form is read.
  for (const step of steps) await step;

  if (!isTooLarge && !signal.aborted) return uploads;
  await discard(uploads);
  if (isTooLarge) throw tooLarge(largest);
  throw "syscall" in signal.reason ? signal.reason : broken("unreadable");
}

/** Deletes the temporary files. Stored ones have been moved. */
export const discard = (uploads: Upload[]) => Promise.all(uploads.map(({ path }) => rm(path, { force: true })));
