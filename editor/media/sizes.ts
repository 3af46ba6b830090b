import type { Properties } from "#common/document/types.ts";

export type Size = { width: number; height: number };

/** Default size. */
const drawn: Size = { width: 650, height: 440 };

const isLength = (value: unknown): value is number => Number.isFinite(value) && (value as number) > 0;

export function sizeOf(props: Properties | undefined): Size {
  const { width, height } = (props?.sizes ?? {}) as Partial<Size>;
  return { width: isLength(width) ? width : drawn.width, height: isLength(height) ? height : drawn.height };
}

/** Returns an HTML length in pixels; undefined for other units. */
function readLength(node: HTMLElement, name: keyof Size): number | undefined {
  const length = parseInt(/^\s*(\d+(\.\d+)?)\s*(px)?\s*$/.exec(node.getAttribute(name) ?? "")?.[1] ?? "", 10);
  return isLength(length) ? length : undefined;
}

export const readSize = (node: HTMLElement, missing: Size): Size => ({
  width: readLength(node, "width") ?? missing.width,
  height: readLength(node, "height") ?? missing.height,
});

/** Scales a size down to the maximum, and preserves its aspect ratio. */
export function fitToMaxSizes({ width, height }: Size, most: Size): Size {
  const scale = Math.max(width / most.width, height / most.height, 1);
  return { width: Math.min(Math.round(width / scale), most.width), height: Math.min(Math.round(height / scale), most.height) };
}

/** Minimum width of a resized frame. */
export const leastWidth = 300;

/** Returns the size of a resized frame, with its aspect ratio and within the limits. */
export function pullTo(width: number, { width: startWidth, height: startHeight }: Size, most: Size): Size {
  const shape = startHeight / startWidth;
  const pulled = Math.max(Math.min(width, most.width, most.height / shape), leastWidth);
  return { width: Math.round(pulled), height: Math.min(Math.round(pulled * shape), most.height) };
}
