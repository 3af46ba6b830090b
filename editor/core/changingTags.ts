/*
 * Walks a document's elements and gives those whose kind computes its tag from context a node
 * decoration that carries the tag that applies now. Two sets built at load time limit the work:
 * one names the node types to decorate, the other the root types worth walking. Every level of the
 * walk passes its own context down, so a tag can depend on ancestors and position.
 */
import type { Node } from "prosemirror-model";
import type { EditorState } from "prosemirror-state";
import { Decoration, DecorationSet } from "prosemirror-view";
import { blockKinds } from "../blocks/index.ts";
import type { ElementContext } from "../blocks/kind.ts";
import { tagOf } from "../rendering/frame.ts";
import { blockDetails, elementDetails } from "./ElementNodeView.ts";
import { elementKinds, nodeName } from "./schema.ts";

/** Names of nodes whose HTML tag depends on the context, such as cells that become headers. */
const changingTags = new Set([...elementKinds].filter(([, kind]) => typeof kind.tag === "function").map(([name]) => name));
const blocksWithChangingTags = new Set(
  blockKinds
    .filter(({ elements }) => Object.values(elements).some(({ tag }) => typeof tag === "function"))
    .map(({ root }) => nodeName(root)),
);

/** Adds the current HTML tag to elements whose tag can change. After a change, ProseMirror replaces the element. */
export function htmlTagDecorations({ doc }: EditorState) {
  const decorations: Decoration[] = [];
  function walk(node: Node, start: number, context: ElementContext) {
    node.forEach((child, offset, index) => {
      if (child.isText) return;
      const innerContext: ElementContext = {
        ...context,
        element: elementDetails(child),
        parents: [context.element, ...context.parents],
        path: [...context.path, index],
      };
      // Offsets count from the start of the parent's content, after its opening token: in a block
      // at 0, the first child starts at 1 and its own first child at 2.
      const from = start + offset;
      if (changingTags.has(child.type.name)) {
        const tag = tagOf(elementKinds.get(child.type.name)!, innerContext);
        decorations.push(Decoration.node(from, from + child.nodeSize, {}, { tag }));
      }
      walk(child, from + 1, innerContext);
    });
  }
  if (blocksWithChangingTags.size) {
    doc.forEach((block, offset) => {
      if (!blocksWithChangingTags.has(block.type.name)) return;
      walk(block, offset + 1, { element: elementDetails(block), block: blockDetails(block), parents: [], path: [] });
    });
  }
  return decorations.length ? DecorationSet.create(doc, decorations) : null;
}
