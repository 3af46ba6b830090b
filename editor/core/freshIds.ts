import type { Mark, Node } from "prosemirror-model";
import { Plugin, type Transaction } from "prosemirror-state";
import { newId } from "#common/document/ids.ts";
import { blockOf, foreign, linkType, type BlockAttribute } from "./schema.ts";

const newBlockAttribute = (): BlockAttribute => ({ id: newId(), meta: { depth: 0 } });

/** Names of blocks, elements and links; `isFresh` takes note of each that it is asked about. */
class Names {
  private seen = new Set<string>();
  isFresh = (id: unknown) => typeof id === "string" && !this.seen.has(id) && !!this.seen.add(id);
}

/** Every element and every link of a block, a link of several pieces once. */
function walk(block: Node, start: number, see: (node: Node, pos: number, link?: Mark) => void) {
  if (block.type.name === foreign) return;
  see(block, start);
  let last: Mark | undefined;
  block.descendants((node, offset) => {
    const link = node.isText ? linkType.isInSet(node.marks) : undefined;
    if (!node.isText || (link && !(last && link.eq(last)))) see(node, start + 1 + offset, link);
    last = link;
  });
}

function rename(tr: Transaction, block: Node, start: number, { isFresh }: Names) {
  const attribute = blockOf(block) as BlockAttribute | null;
  if (!attribute) tr.setNodeAttribute(start, "block", newBlockAttribute());
  else if (!isFresh(attribute.id)) tr.setNodeAttribute(start, "block", { ...attribute, id: newId() });
  walk(block, start, (node, pos, link) => {
    if (isFresh((link ?? node).attrs.id)) return;
    if (link) tr.addMark(pos, pos + node.nodeSize, linkType.create({ ...link.attrs, id: newId() }));
    else tr.setNodeAttribute(pos, "id", newId());
  });
}

/**
 * Whatever was typed, divided or put in, every block, element and link has a name of its own. Blocks that a change left
 * alone keep theirs; of those that it made out of one, the first does.
 */
export const freshIds = () =>
  new Plugin({
    appendTransaction(_transactions, { doc: before }, { doc, tr }) {
      if (doc === before) return null;
      const untouched = new Set(before.children);
      const names = new Names();
      for (const block of doc.children) {
        if (!untouched.has(block)) continue;
        names.isFresh(blockOf(block).id);
        walk(block, 0, (node, _, link) => names.isFresh((link ?? node).attrs.id));
      }
      doc.forEach((block, pos) => {
        if (!untouched.has(block)) rename(tr, block, pos, names);
      });
      return tr.docChanged ? tr : null;
    },
  });
