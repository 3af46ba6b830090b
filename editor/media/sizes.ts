import type { Properties } from "#common/document/types.ts";

export type Size = { width: number; height: number };

const defaultSize: Size = { width: 650, height: 440 };

const isLength = (value: unknown): value is number => Number.isFinite(value) && (value as number) > 0;

export function sizeOf(props: Properties | undefined): Size {
  const { width, height } = (props?.sizes ?? {}) as Partial<Size>;
  return { width: isLength(width) ? width : defaultSize.width, height: isLength(height) ? height : defaultSize.height };
}

/** Returns an HTML length such as "300" or "300px" as a number; undefined for other units. */
function readLength(node: HTMLElement, name: keyof Size): number | undefined {
  const length = parseInt(/^\s*(\d+(\.\d+)?)\s*(px)?\s*$/.exec(node.getAttribute(name) ?? "")?.[1] ?? "", 10);
  return isLength(length) ? length : undefined;
}

export const readSize = (node: HTMLElement, fallback: Size): Size => ({
  width: readLength(node, "width") ?? fallback.width,
  height: readLength(node, "height") ?? fallback.height,
});

/** Scales a size down to the maximum, and preserves its aspect ratio. */
export function fitToMaxSizes({ width, height }: Size, maxSize: Size): Size {
  const scale = Math.max(width / maxSize.width, height / maxSize.height, 1);
  return { width: Math.min(Math.round(width / scale), maxSize.width), height: Math.min(Math.round(height / scale), maxSize.height) };
}

/** Minimum width of a resized frame. */
export const minWidth = 300;

/** Returns the size of a resized frame, with its aspect ratio and within the limits. */
export function resizeTo(width: number, { width: startWidth, height: startHeight }: Size, maxSize: Size): Size {
  const ratio = startHeight / startWidth;
  const newWidth = Math.max(Math.min(width, maxSize.width, maxSize.height / ratio), minWidth);
  return { width: Math.round(newWidth), height: Math.min(Math.round(newWidth * ratio), maxSize.height) };
}
