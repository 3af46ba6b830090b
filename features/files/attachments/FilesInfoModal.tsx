/*
 * Renders the body of a file's details: a preview next to its name, size, format and author. The
 * MIME type and the presence of a local File decide between a type icon, a picture from the device
 * and the stored picture.
 */
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useRecord } from "#core/records/useRecords.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { FileImage } from "../FileImage.tsx";
import { formatByteSize } from "../fileTypes.ts";
import { files, type AttachedFile, type FileRecord } from "../store.ts";
import { FileTypeIcon } from "./FileTypeIcon.tsx";

type FilesInfoModalProps = { file: AttachedFile; preview?: File | undefined; owner?: string | undefined };

const texts = "files:components.infoModal";
const picture = "max-h-[60vh] w-full rounded-md object-contain";
const size = { width: 900, height: 900 };

/** Shows a picture from the user's device. */
function LocalImage({ file, alt }: { file: File; alt: string }) {
  const [url, setUrl] = useState<string>();
  // An object URL holds on to the file's data until it is revoked, so the cleanup runs when the
  // file changes and on unmount. Until the effect has set the URL, nothing is rendered.
  useEffect(() => {
    const objectUrl = URL.createObjectURL(file);
    setUrl(objectUrl);
    return () => URL.revokeObjectURL(objectUrl);
  }, [file]);
  return url && <img src={url} alt={alt} draggable={false} className={picture} />;
}

export function FilesInfoModal({ file, preview, owner = "" }: FilesInfoModalProps) {
  const { t } = useTranslation("files");
  // only the author is read from the stored file, since a form may contain a newer name
  const storedFile = useRecord<FileRecord>("file", file.id, files.joins);
  const { mimetype, name } = file;
  // Each key is both the end of a translation key and the name of the variable in that text:
  // `size` gives "files:components.infoModal.size" with `{ size }`. Renaming a key therefore
  // requires changing the translations too. An empty author name also falls back to `owner`.
  const lines = {
    name,
    size: formatByteSize(file.size),
    format: mimetype,
    createdBy: storedFile?.createdBy?.name || owner,
  };
  function renderPreview() {
    if (!mimetype.startsWith("image/")) return <FileTypeIcon item={file} />;
    if (preview) return <LocalImage file={preview} alt={name} />;
    return <FileImage id={file.id} size={size} alt={name} className={picture} />;
  }
  return (
    <div className="grid gap-5 px-5 pt-1 pb-5 sm:grid-cols-[minmax(0,3fr)_minmax(0,2fr)]">
      <div className="flex min-h-40 items-center justify-center">{renderPreview()}</div>
      <div className="flex min-w-0 flex-col gap-2">
        {Object.entries(lines).map(([line, value]) => (
          <OverflowText key={line}>{t(`${texts}.${line}`, { [line]: value })}</OverflowText>
        ))}
      </div>
    </div>
  );
}
