let context: CanvasRenderingContext2D | null = null;

/** Returns the width of a text in pixels. */
export function measureTextWidth(text: string, fontSize: number, fontFamily: string): number {
  context ??= document.createElement("canvas").getContext("2d")!;
  context.font = `${fontSize}px ${fontFamily}`;
  return context.measureText(text).width;
}
