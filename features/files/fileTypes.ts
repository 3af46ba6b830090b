import type { PaletteColor } from "#common/kinds.ts";
import { formatNumber } from "#core/i18n/numbers.ts";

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

/** The first match counts. */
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

const units = ["KiB", "MiB", "GiB", "TiB", "PiB", "EiB", "ZiB", "YiB"];

/** Formats a size in bytes. It is rounded before the unit is chosen, so that it never shows 1024.0. */
export function formatByteSize(bytes?: number | null, decimals = 1): string {
  if (!bytes) return "0";
  if (Math.abs(bytes) < 1024) return `${bytes} B`;
  let [value, unit] = [bytes / 1024, 0];
  while (Number(Math.abs(value).toFixed(decimals)) >= 1024 && unit < units.length - 1) [value, unit] = [value / 1024, unit + 1];
  return `${formatNumber(value, decimals)} ${units[unit]}`;
}

/** Converts files to the attachments of a request. */
export const toAttachments = (files: { id: string; name: string; assignment: string }[]) =>
  files.map(({ id, name, assignment }) => ({ id, name, assignment }));
