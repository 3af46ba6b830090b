import type { PaletteColor } from "#common/kinds.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import type { SentList } from "#core/requests/listChanges.ts";

/** Document types that browsers can show in a tab. */
export const viewableDocumentMimeTypes = [
  "text/html",
  "text/plain",
  "text/css",
  "text/javascript",
  "audio/mpeg",
  "video/mp4",
  "application/json",
  "application/pdf",
];
export const viewableMimeTypes = [...viewableDocumentMimeTypes, "image/jpeg", "image/png", "image/gif"];

/** Colours by MIME type. If several patterns match, the first one counts. */
const colors: [RegExp, PaletteColor][] = [
  [/ms-excel|spreadsheetml/, "green"],
  [/msword|wordprocessingml/, "blue"],
  [/image/, "amber"],
  [/application/, "red"],
  [/video/, "fuchsia"],
  [/text/, "sky"],
  [/audio/, "teal"],
];

export const mimeTypeColor = (type = "") => colors.find(([pattern]) => pattern.test(type.toLowerCase()))?.[1];

const sizeUnits = ["KiB", "MiB", "GiB", "TiB", "PiB", "EiB", "ZiB", "YiB"];

/** Formats a size in bytes: 1536 as "1.5 KiB". A value that would be rounded to 1024.0 moves to the next unit. */
export function formatByteSize(bytes?: number | null, decimals = 1): string {
  if (!bytes) return "0";
  if (Math.abs(bytes) < 1024) return `${bytes} B`;
  let value = bytes / 1024;
  let unitIndex = 0;
  while (Number(Math.abs(value).toFixed(decimals)) >= 1024 && unitIndex < sizeUnits.length - 1) {
    value /= 1024;
    unitIndex += 1;
  }
  return `${formatNumber(value, decimals)} ${sizeUnits[unitIndex]}`;
}

type Attachment = { id: string; name: string; assignment?: string | null };
const toAttachment = ({ id, name, assignment }: Attachment) => ({ id, name, assignment: assignment ?? "file" });

/** Converts files to the attachments of a request. */
export const toAttachments = (files: Attachment[]) => files.map(toAttachment);

/** The files of a record in its store's `sentLists`. */
export const sentFiles: SentList = { relation: "files", kind: "file", toEntry: (file) => toAttachment(file as Attachment) };
