/*
 * Shows a preview and a short table for one file. Images get a resized picture and other types an
 * icon; below, rows without a value are left out.
 */
import { useTranslation } from "react-i18next";
import { FileTypeIcon } from "../attachments/FileTypeIcon.tsx";
import { FileImage } from "../FileImage.tsx";
import { formatByteSize } from "../fileTypes.ts";
import type { FileRecord } from "../store.ts";

const texts = "files:components.info";
/**
 * Limits what is requested for the preview, which is cropped to the box by `object-cover`.
 */
const size = { width: 600, height: 300 };

/** Shows the details of a file beside the grid. */
export function FilesInfoBox({ file }: { file: FileRecord }) {
  const { t } = useTranslation("files");
  // The keys are the last parts of the text keys, and their order is the order of the rows. An
  // empty file keeps its size row, because `formatByteSize(0)` returns the non-empty string "0". A
  // missing creator gives undefined, and the row disappears.
  const details = { size: formatByteSize(file.size), format: file.format, createdBy: file.createdBy?.name };
  return (
    <div className="p-4">
      <div className="flex h-38 items-center justify-center overflow-hidden rounded-md border border-line-soft bg-canvas">
        {file.mimetype.startsWith("image/") ? (
          <FileImage id={file.id} size={size} alt={file.name} className="size-full object-cover" />
        ) : (
          <FileTypeIcon item={file} />
        )}
      </div>
      <h3 className="mt-5 mb-2 text-base font-semibold text-ink">{t(`${texts}.title`)}</h3>
      <dl className="divide-y divide-line-soft">
        {Object.entries(details).map(
          ([name, value]) =>
            value && (
              <div key={name} className="flex min-h-9 items-center justify-between gap-4">
                <dt className="flex-none text-muted">{t(`${texts}.${name}`)}</dt>
                <dd className="min-w-0 text-right wrap-anywhere text-ink">{value}</dd>
              </div>
            ),
        )}
      </dl>
    </div>
  );
}
