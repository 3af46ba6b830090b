import type { Properties } from "#common/document/types.ts";

export type Size = { width: number; height: number };

/** What is drawn where an element says nothing. */
const drawn: Size = { width: 650, height: 440 };

const isLength = (value: unknown): value is number => Number.isFinite(value) && (value as number) > 0;

export function sizeOf(props: Properties | undefined): Size {
  const { width, height } = (props?.sizes ?? {}) as Partial<Size>;
  return { width: isLength(width) ? width : drawn.width, height: isLength(height) ? height : drawn.height };
}

/** A length as HTML gives it. One that is no number of pixels counts as missing. */
function readLength(node: HTMLElement, name: keyof Size): number | undefined {
  const length = parseInt(/^\s*(\d+(\.\d+)?)\s*(px)?\s*$/.exec(node.getAttribute(name) ?? "")?.[1] ?? "", 10);
  return isLength(length) ? length : undefined;
}

export const readSize = (node: HTMLElement, missing: Size): Size => ({
  width: readLength(node, "width") ?? missing.width,
  height: readLength(node, "height") ?? missing.height,
});

/** Makes a picture smaller until it fits, without changing its shape. */
export function fitToMaxSizes({ width, height }: Size, most: Size): Size {
  const scale = Math.max(width / most.width, height / most.height, 1);
  return { width: Math.min(Math.round(width / scale), most.width), height: Math.min(Math.round(height / scale), most.height) };
}

/** No frame is pulled narrower. */
export const leastWidth = 300;

/** The size that a pulled frame takes: it keeps its shape and stays within the limits. */
export function pullTo(width: number, { width: startWidth, height: startHeight }: Size, most: Size): Size {
  const shape = startHeight / startWidth;
  const pulled = Math.max(Math.min(width, most.width, most.height / shape), leastWidth);
  return { width: Math.round(pulled), height: Math.min(Math.round(pulled * shape), most.height) };
}
