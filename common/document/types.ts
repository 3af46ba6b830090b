/** Data with unknown properties. */
export type Properties = Record<string, unknown>;

export const marks = ["bold", "italic", "underline", "strike", "code"] as const;
export type Mark = (typeof marks)[number];

/** Text with its marks. Properties unknown to this version are preserved. */
export type TextNode = { text: string } & { [mark in Mark]?: true } & Properties;

export type Element = { id: string; type: string; children: (Element | TextNode)[]; props?: Properties };
export type Child = Element | TextNode;

export const aligns = ["left", "center", "right"] as const;
export type Align = (typeof aligns)[number];

type BlockMeta = { order: number; depth?: number; align?: Align };

/** A block of a document, such as a paragraph, table or image. `value` contains its root element. */
export type Block = { id: string; type: string; value: Element[]; meta: BlockMeta };

export const isText = (child: Child): child is TextNode => typeof (child as TextNode).text === "string";
