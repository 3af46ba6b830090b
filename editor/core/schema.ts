import { Schema, type Attrs, type MarkSpec, type Node, type NodeSpec } from "prosemirror-model";
import type { EditorView } from "prosemirror-view";
import { marks, type Block, type Mark, type Properties } from "#common/document/types.ts";
import { blockKinds } from "../blocks/index.ts";
import type { ElementKind } from "../blocks/kind.ts";
import { safeAddress } from "../drawing/address.ts";
import { linkClassName, markStyles } from "../drawing/marks.ts";

/** What a node keeps of a block besides its content. */
export type BlockAttribute = { id: string | null; meta: Omit<Block["meta"], "order">; more?: Properties };

/** The core takes no hyphens in names. */
export const nodeName = (elementType: string) => elementType.replaceAll("-", "_");
export const elementType = (node: Node) => node.type.name.replaceAll("_", "-");

/** Every element has the same attributes, each as it is stored: what this version does not know is carried along. */
const attrs = { id: { default: null }, props: { default: null }, more: { default: null }, block: { default: null } } satisfies Attrs;

/** A type that this version does not know, or knows in another shape. It is shown, moved and deleted, never changed. */
export const foreign = "foreign";

function specOf(kind: ElementKind, isRoot: boolean): NodeSpec {
  const { content } = kind;
  const isFlat = content === "text" || content === "plain";
  const tag = typeof kind.tag === "string" ? kind.tag : "div";
  return {
    attrs,
    group: isRoot ? "block" : undefined,
    content: isFlat ? "text*" : content === "void" ? undefined : nodeName(content),
    marks: content === "plain" ? "more" : undefined,
    // a line break is a sign of the text, and stays one
    whitespace: "pre",
    code: content === "plain",
    defining: isRoot,
    isolating: !isRoot || !isFlat,
    // whole blocks have a line of their own, see blockDrop.ts
    disableDropCursor: (view: EditorView) => view.dragging?.slice.openStart === 0,
    toDOM: () => (content === "void" ? [tag] : [tag, 0]),
  };
}

/** There is a block of that name too. */
const markName = (mark: Mark) => `${mark}_mark`;

const markSpecs: Record<string, MarkSpec> = {
  // first, so that a link holds all its marked pieces
  link: {
    attrs: { id: { default: null }, props: { default: null }, more: { default: null } },
    inclusive: false,
    toDOM: (mark) => {
      const target = safeAddress(mark.attrs.props?.url);
      return target ? ["a", { href: target, rel: "noopener noreferrer", class: linkClassName }, 0] : ["span", 0];
    },
  },
  ...Object.fromEntries(
    marks.map((mark) => {
      const { tag, look } = markStyles[mark];
      return [markName(mark), { toDOM: () => [tag, { class: look }, 0], parseDOM: [{ tag }] } satisfies MarkSpec];
    }),
  ),
  /** Members of a text that this version does not know. */
  more: { attrs: { members: {} }, excludes: "", toDOM: () => ["span", 0] },
};

/** The kinds of all elements, by the names of their nodes. */
export const elementKinds = new Map(
  blockKinds.flatMap(({ elements }) => Object.entries(elements).map(([type, kind]) => [nodeName(type), kind])),
);

function elementSpecs() {
  const specs: Record<string, NodeSpec> = {};
  for (const { root, elements } of blockKinds) {
    for (const [type, kind] of Object.entries(elements)) specs[nodeName(type)] = specOf(kind, type === root);
  }
  return specs;
}

export const schema = new Schema({
  nodes: {
    doc: { content: "block+" },
    text: {},
    ...elementSpecs(),
    [foreign]: { attrs: { ...attrs, stored: {} }, group: "block", atom: true, toDOM: () => ["div"] },
  },
  marks: markSpecs,
});

export const paragraphType = schema.nodes.paragraph!;
export const markType = (mark: Mark) => schema.marks[markName(mark)]!;
export const linkType = schema.marks.link!;
export const moreType = schema.marks.more!;
export const blockOf = (node: Node) => node.attrs.block as BlockAttribute;
