import { noop } from "#core/requests/errors.ts";
import type { EditorFiles } from "../../media/files.ts";
import type { Size } from "../../media/sizes.ts";

/** Image that is being uploaded. */
export type PendingUpload = {
  /** Blob or data URL of the preview. */
  preview: string;
  name: string;
  /** Whether the image was pasted or dropped together with its block, so that both are undone together. */
  isPasted: boolean;
  /** Original size, once known. */
  size?: Size;
  measured?: Promise<void>;
  uploaded?: Promise<string | undefined>;
  /** Inserts the stored image into the document. Set by the latest render of the block, and callable after unmounting. */
  onUploaded?: (fileId?: string) => void;
  /** Ends the lock that delays submitting the form until the upload has finished, see `lockForm`. */
  unlockForm?: (isComplete: boolean) => void;
};

/** Uploads by element id. They continue while the block is unmounted, for example by the preview. */
const pendingUploads = new Map<string, PendingUpload>();

export const pendingUploadOf = (elementId: string) => pendingUploads.get(elementId);

export const registerUpload = (elementId: string, upload: Pick<PendingUpload, "preview" | "name" | "isPasted">) =>
  void pendingUploads.set(elementId, upload);

export const registerFileUpload = (elementId: string, file: File, { isPasted = false } = {}) =>
  registerUpload(elementId, { preview: URL.createObjectURL(file), name: file.name, isPasted });

export function removeUpload(elementId: string) {
  const preview = pendingUploads.get(elementId)?.preview;
  if (preview?.startsWith("blob:")) URL.revokeObjectURL(preview);
  pendingUploads.delete(elementId);
}

async function readSize(pending: PendingUpload) {
  const image = new Image();
  image.src = pending.preview;
  // Files that are not images have no size, and the service rejects them.
  await image.decode().catch(noop);
  const { naturalWidth: width, naturalHeight: height } = image;
  if (width && height) pending.size = { width, height };
}
export const measure = (pending: PendingUpload): Promise<void> => (pending.measured ??= readSize(pending));

/** Uploads an image once, even if called repeatedly. Resolves to the id of the stored file. */
export function uploadOnce(pending: PendingUpload, upload: EditorFiles["upload"]): Promise<string | undefined> {
  async function run() {
    await measure(pending);
    const content = await (await fetch(pending.preview)).blob();
    const file = new File([content], pending.name, { type: content.type });
    const { result } = await upload(file, { assignment: "file", mimeType: "image" });
    return result[0];
  }
  return (pending.uploaded ??= run());
}
