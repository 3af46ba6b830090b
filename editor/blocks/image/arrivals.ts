import { noop } from "#core/requests/errors.ts";
import type { EditorFiles } from "../../media/files.ts";
import type { Size } from "../../media/sizes.ts";

/** Image that is being uploaded. */
export type Arrival = {
  /** Blob or data URL of the preview. */
  preview: string;
  name: string;
  /** The image was pasted together with its block, and both are undone together. */
  isPasted: boolean;
  /** Original size, once known. */
  size?: Size;
  measured?: Promise<void>;
  sent?: Promise<string | undefined>;
  /** Inserts the stored image into the document. Set by the latest render of the block, and callable after unmounting. */
  put?: (fileId?: string) => void;
  /** Releases the form, if it was submitted during the upload. */
  release?: (isComplete: boolean) => void;
};

/** By element id. Remains while the block is unmounted, for example by the preview. */
const arrivals = new Map<string, Arrival>();

export const arrivalFor = (elementId: string) => arrivals.get(elementId);

export function expectPicture(elementId: string, preview: string, name: string, isPasted = false) {
  arrivals.set(elementId, { preview, name, isPasted });
}

export const expectFile = (elementId: string, file: File, isPasted = false) =>
  expectPicture(elementId, URL.createObjectURL(file), file.name, isPasted);

export function endArrival(elementId: string) {
  const preview = arrivals.get(elementId)?.preview;
  if (preview?.startsWith("blob:")) URL.revokeObjectURL(preview);
  arrivals.delete(elementId);
}

async function readSize(arrival: Arrival) {
  const picture = new Image();
  picture.src = arrival.preview;
  // Files that are not images have no size, and the service rejects them.
  await picture.decode().catch(noop);
  const { naturalWidth: width, naturalHeight: height } = picture;
  if (width && height) arrival.size = { width, height };
}
export const measure = (arrival: Arrival): Promise<void> => (arrival.measured ??= readSize(arrival));

/** Uploads an image once, even if called repeatedly. Resolves to the id of the stored file. */
export function send(arrival: Arrival, upload: EditorFiles["upload"]): Promise<string | undefined> {
  async function run() {
    await measure(arrival);
    const content = await (await fetch(arrival.preview)).blob();
    const file = new File([content], arrival.name, { type: content.type });
    const { result } = await upload(file, { assignment: "file", mimeType: "image" });
    return result[0];
  }
  return (arrival.sent ??= run());
}
