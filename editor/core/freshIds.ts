import type { Mark, Node } from "prosemirror-model";
import { Plugin, type Transaction } from "prosemirror-state";
import { newId } from "#common/document/ids.ts";
import { blockOf, foreign, linkType, type BlockAttribute } from "./schema.ts";

const newBlockAttribute = (): BlockAttribute => ({ id: newId(), meta: { depth: 0 } });

/** Set of used ids. `isFresh` adds each id that it checks. */
class Names {
  private seen = new Set<string>();
  isFresh = (id: unknown) => typeof id === "string" && !this.seen.has(id) && !!this.seen.add(id);
}

type Named = { id: unknown; from: number; to: number; link?: Mark };

/** Returns all elements and links of a block. A link that spans several marks counts once. */
function namedIn(block: Node, start: number): Named[] {
  if (block.type.name === foreign) return [];
  const found: Named[] = [{ id: block.attrs.id, from: start, to: start + block.nodeSize }];
  block.descendants((node, offset) => {
    const from = start + 1 + offset;
    const to = from + node.nodeSize;
    const link = node.isText ? linkType.isInSet(node.marks) : undefined;
    const last = found.at(-1)!;
    if (link && last.to === from && last.link?.eq(link)) last.to = to;
    else if (link || !node.isText) found.push({ id: (link ?? node).attrs.id, from, to, link });
  });
  return found;
}

function rename(tr: Transaction, block: Node, start: number, { isFresh }: Names) {
  const attribute = blockOf(block) as BlockAttribute | null;
  if (!attribute) tr.setNodeAttribute(start, "block", newBlockAttribute());
  else if (!isFresh(attribute.id)) tr.setNodeAttribute(start, "block", { ...attribute, id: newId() });
  for (const { id, from, to, link } of namedIn(block, start)) {
    if (isFresh(id)) continue;
    if (link) tr.addMark(from, to, linkType.create({ ...link.attrs, id: newId() }));
    else tr.setNodeAttribute(from, "id", newId());
  }
}

/** Plugin that keeps the ids of blocks, elements and links unique after each change. If a block is split, the first part keeps its id. */
export const uniqueIds = () =>
  new Plugin({
    appendTransaction(_transactions, { doc: before }, { doc, tr }) {
      if (doc === before) return null;
      const untouched = new Set(before.children);
      const names = new Names();
      for (const block of doc.children) {
        if (!untouched.has(block)) continue;
        names.isFresh(blockOf(block).id);
        for (const { id } of namedIn(block, 0)) names.isFresh(id);
      }
      doc.forEach((block, pos) => {
        if (!untouched.has(block)) rename(tr, block, pos, names);
      });
      return tr.docChanged ? tr : null;
    },
  });
