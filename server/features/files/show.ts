/*
 * Serves the content of a stored file to a browser. `show` identifies the viewer by a token in the
 * URL, has `getAccessible` check read access, picks a width for a resized copy and hands over to
 * `send`. `send` checks no permissions itself, so its callers must do that first. It chooses
 * between original and copy, sets the headers to match that choice and then sends the content.
 */
import type { Id } from "#common/api.ts";
import { file, type StoredFile } from "#common/records/file.ts";
import type { OpenCall } from "../../engine/call.ts";
import { sendContent } from "../../engine/http/content.ts";
import { HttpError } from "../../engine/httpError.ts";
import { scale, widthFor } from "./pictures.ts";
import { getAccessible, fileKindWithTrash } from "./permissions.ts";

/** Checks for audio, video and PDF. Browsers cannot display these in a sandbox, and they do not need one, because they run no scripts. */
const isMediaOrPdf = (type: string) => /^(audio|video)\//.test(type) || type === "application/pdf";

const fullName = ({ name, format }: StoredFile) => (format ? `${name}.${format}` : name);

/** Returns the Content-Disposition header, encoded for all browsers. */
const contentDisposition = (disposition: "inline" | "attachment", record: StoredFile) =>
  `${disposition}; filename*=UTF-8''${encodeURIComponent(fullName(record)).replace(/['()*]/g, (sign) => `%${sign.charCodeAt(0).toString(16)}`)}`;

/** Serves an image by its URL, which contains the user's view token. */
export async function show(call: OpenCall) {
  const { service, store, params, query } = call;
  const person = service.sessions.viewer(store, query.text("token") ?? "");
  if (!person) throw new HttpError(401, "signIn");
  // `getAccessible` returns a general `Stored`, so the record is loaded again by its id as a
  // `StoredFile`.
  const record = recordFor(call, getAccessible({ store, person }, fileKindWithTrash, params.id!, "read").id);
  // For a 4000 × 3000 image and a requested height of 300, the required width is 400, so the copy
  // is 512 wide. Without a requested size the original is sent.
  const width = widthFor(record, { width: query.count("width"), height: query.count("height") });
  return send(call, record, "inline", width);
}

export const recordFor = ({ store }: OpenCall, id: Id) => store.get(file, id)!;

export async function send(call: OpenCall, record: StoredFile, disposition: "inline" | "attachment", width?: number): Promise<undefined> {
  const { service, tenant, request, response } = call;
  const { fileStorage } = service;
  const path = fileStorage.existingPathOf(tenant, record.id);
  // A failed resize is reported instead of thrown, and the original is sent in its place.
  const resizedPath =
    width &&
    (await fileStorage
      .derivedFile(tenant, record.id, String(width), (from, to) => scale(from, to, width))
      .catch((error: unknown) => service.report(error)));
  const type = resizedPath ? "image/webp" : record.mimetype;

  // The content never changes but permissions can, so browsers revalidate it.
  response.setHeader("Cache-Control", "private, no-cache");
  response.setHeader("Referrer-Policy", "no-referrer");
  response.setHeader("X-Content-Type-Options", "nosniff");
  // Uploaded content such as HTML or SVG could run scripts on this origin if opened directly; the
  // sandbox prevents that.
  if (!isMediaOrPdf(type)) response.setHeader("Content-Security-Policy", "default-src 'none'; sandbox");
  if (record.width && record.height) {
    // A 4000 × 3000 image sent as a 512 wide copy has a scaling of 0.128, which gives a height of
    // 384.
    const scaling = resizedPath ? width / record.width : 1;
    response.setHeader("x-image-width", Math.round(record.width * scaling));
    response.setHeader("x-image-height", Math.round(record.height * scaling));
  }
  // The version includes the width, so that copies of different sizes are not taken for one
  // another or for the original.
  await sendContent(request, response, {
    path: resizedPath || path,
    version: resizedPath ? `${record.id}-${width}` : record.id,
    headers: {
      "Content-Type": type.startsWith("text/") ? `${type}; charset=utf-8` : type,
      "Content-Disposition": contentDisposition(disposition, record),
    },
  });
  return undefined;
}
