/*
 * Draws a document icon with a small coloured badge that names the format. The format gives the
 * text and the MIME type gives the colour, independently of each other.
 */
import { DocumentRegular } from "@fluentui/react-icons";
import type { StoredFile } from "#common/records/file.ts";
import { mimeTypeColor } from "../fileTypes.ts";

export type FileTypeIconProps = { item: Partial<Pick<StoredFile, "mimetype" | "format">>; size?: "default" | "small" };

/** Shows an icon with the file's format. */
export function FileTypeIcon({ item: { mimetype, format }, size = "default" }: FileTypeIconProps) {
  const isUnknown = mimetype === "application/octet-stream";
  // Removes leading dots and capitals, so ".PDF" becomes "pdf". Without a format there is no
  // label, and the badge is left out.
  const label = isUnknown ? "blank" : format?.replace(/^\.+/, "").toLowerCase();
  // Falls back to gray for the generic type and whenever `mimeTypeColor` returns nothing. The name
  // must match the CSS variables used below, such as `--gray-bg`.
  const color = (!isUnknown && mimeTypeColor(mimetype)) || "gray";
  const isSmall = size === "small";
  return (
    <span aria-hidden className={`relative inline-flex flex-none items-center justify-center text-muted ${isSmall ? "size-8" : "size-14"}`}>
      <DocumentRegular fontSize={isSmall ? 28 : 52} />
      {label && (
        <span
          style={{ background: `var(--${color}-bg)`, color: `var(--${color}-text)`, borderColor: `var(--${color}-line)` }}
          className={`absolute left-0 max-w-full truncate rounded-sm border font-bold ${isSmall ? "bottom-0.5 px-0.5 text-[9px] leading-3" : "bottom-1.5 px-1 text-[11px] leading-4"}`}
        >
          {label}
        </span>
      )}
    </span>
  );
}
