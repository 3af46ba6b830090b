import type { PaletteColor } from "#common/kinds.ts";
import { writeNumber } from "#core/i18n/numbers.ts";

/** What a browser shows in a tab of its own. */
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

/** The first that fits counts. */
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

/** A size as people read it: rounded first, so that nothing has 1024.0 of a unit. */
export function formatByteSize(bytes?: number | null, places = 1): string {
  if (!bytes) return "0";
  if (Math.abs(bytes) < 1024) return `${bytes} B`;
  let [value, unit] = [bytes / 1024, 0];
  while (Number(Math.abs(value).toFixed(places)) >= 1024 && unit < units.length - 1) [value, unit] = [value / 1024, unit + 1];
  return `${writeNumber(value, places)} ${units[unit]}`;
}

/** The files of a record as it is saved with them. */
export const toAttachments = (files: { id: string; name: string; assignment: string }[]) =>
  files.map(({ id, name, assignment }) => ({ id, name, assignment }));
