import { Schema, type Attrs, type MarkSpec, type Node, type NodeSpec } from "prosemirror-model";
import type { EditorView } from "prosemirror-view";
import { marks, type Block, type Mark, type Properties } from "#common/document/types.ts";
import { blockKinds } from "../blocks/index.ts";
import type { ElementKind } from "../blocks/kind.ts";
import { safeUrl } from "../rendering/safeUrl.ts";
import { linkClassName, markStyles } from "../rendering/marks.ts";

/** Block properties besides the content, stored in a node attribute. */
export type BlockAttribute = { id: string | null; meta: Omit<Block["meta"], "order">; more?: Properties };

/** ProseMirror does not allow hyphens in node names. */
export const nodeName = (elementType: string) => elementType.replaceAll("-", "_");
export const elementType = (node: Node) => node.type.name.replaceAll("_", "-");

/** All elements have the same attributes, which preserve stored values, including unknown ones. */
const attrs = { id: { default: null }, props: { default: null }, more: { default: null }, block: { default: null } } satisfies Attrs;

/** Type of nodes with content that this version does not support. They can be displayed, moved and deleted, but not edited. */
export const unsupportedBlock = "foreign";

function specOf(kind: ElementKind, isRoot: boolean): NodeSpec {
  const { content } = kind;
  const isText = content === "text" || content === "plain";
  const tag = typeof kind.tag === "string" ? kind.tag : "div";
  return {
    attrs,
    group: isRoot ? "block" : undefined,
    content: isText ? "text*" : content === "void" ? undefined : nodeName(content),
    marks: content === "plain" ? "more" : undefined,
    // Preserves line breaks as characters.
    whitespace: "pre",
    code: content === "plain",
    defining: isRoot,
    isolating: !isRoot || !isText,
    // Whole blocks have their own drop indicator, see blockDrop.ts.
    disableDropCursor: (view: EditorView) => view.dragging?.slice.openStart === 0,
    toDOM: () => (content === "void" ? [tag] : [tag, 0]),
  };
}

/** The suffix avoids conflicts with node names. */
const markName = (mark: Mark) => `${mark}_mark`;

const markSpecs: Record<string, MarkSpec> = {
  // Declared first, so that a link wraps all its marked texts.
  link: {
    attrs: { id: { default: null }, props: { default: null }, more: { default: null } },
    inclusive: false,
    toDOM: (mark) => {
      const target = safeUrl(mark.attrs.props?.url);
      return target ? ["a", { href: target, rel: "noopener noreferrer", class: linkClassName }, 0] : ["span", 0];
    },
  },
  ...Object.fromEntries(
    marks.map((mark) => {
      const { tag, className } = markStyles[mark];
      return [markName(mark), { toDOM: () => [tag, { class: className }, 0], parseDOM: [{ tag }] } satisfies MarkSpec];
    }),
  ),
  /** Text properties that this version does not support. */
  more: { attrs: { properties: {} }, excludes: "", toDOM: () => ["span", 0] },
};

/** Element kinds by node name. */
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
    [unsupportedBlock]: { attrs: { ...attrs, stored: {} }, group: "block", atom: true, toDOM: () => ["div"] },
  },
  marks: markSpecs,
});

export const paragraphType = schema.nodes.paragraph!;
export const markType = (mark: Mark) => schema.marks[markName(mark)]!;
export const linkType = schema.marks.link!;
export const moreType = schema.marks.more!;
export const blockOf = (node: Node) => node.attrs.block as BlockAttribute;
