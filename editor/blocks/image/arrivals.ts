import { noop } from "#core/requests/errors.ts";
import type { EditorFiles } from "../../media/files.ts";
import type { Size } from "../../media/sizes.ts";

/** A picture on its way to the service. */
export type Arrival = {
  /** Where the browser has it meanwhile: an address of the page itself, or one that holds the whole picture. */
  preview: string;
  name: string;
  /** It came with its block, and goes with it when that is undone. */
  isPasted: boolean;
  /** The size of the picture itself, once it is known. */
  size?: Size;
  measured?: Promise<void>;
  sent?: Promise<string | undefined>;
  /** Puts it into the document. The newest drawing of the block does, even if it is off the screen by now. */
  put?: (fileId?: string) => void;
  /** Lets the form go that was saved meanwhile. */
  release?: (isComplete: boolean) => void;
};

/** By the element that waits for it. It outlasts the drawing of the block, which a look at the preview ends. */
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
  // what is no picture has no size, and is refused by the service
  await picture.decode().catch(noop);
  const { naturalWidth: width, naturalHeight: height } = picture;
  if (width && height) arrival.size = { width, height };
}
export const measure = (arrival: Arrival): Promise<void> => (arrival.measured ??= readSize(arrival));

/** Sends the picture once, however often it is asked for, and tells the id of the stored file. */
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
