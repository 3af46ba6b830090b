/** Plain data whose members are not known beforehand. */
export type Properties = Record<string, unknown>;

export const marks = ["bold", "italic", "underline", "strike", "code"] as const;
export type Mark = (typeof marks)[number];

/** A run of text with its marks. Members that this version does not know are kept. */
export type TextNode = { text: string } & { [mark in Mark]?: true } & Properties;

export type Element = { id: string; type: string; children: (Element | TextNode)[]; props?: Properties };
export type Child = Element | TextNode;

export const aligns = ["left", "center", "right"] as const;
export type Align = (typeof aligns)[number];

type BlockMeta = { order: number; depth?: number; align?: Align };

/** One block of a document: a paragraph, a table, a picture. Its content is one element, the root. */
export type Block = { id: string; type: string; value: Element[]; meta: BlockMeta };

export const isText = (child: Child): child is TextNode => typeof (child as TextNode).text === "string";
