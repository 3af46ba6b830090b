let context: CanvasRenderingContext2D | null = null;

/** How many pixels wide a text will be, before it is drawn. */
export function measureTextWidth(text: string, fontSize: number, fontFamily: string): number {
  context ??= document.createElement("canvas").getContext("2d")!;
  context.font = `${fontSize}px ${fontFamily}`;
  return context.measureText(text).width;
}
