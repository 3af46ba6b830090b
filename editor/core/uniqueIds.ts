import type { Mark, Node } from "prosemirror-model";
import { Plugin, type Transaction } from "prosemirror-state";
import { newId } from "#common/document/ids.ts";
import { blockOf, unsupportedBlock, linkType, type BlockAttribute } from "./schema.ts";

const newBlockAttribute = (): BlockAttribute => ({ id: newId(), meta: { depth: 0 } });

class UsedIds {
  private ids = new Set<string>();
  /** Adds an id. Returns false if the id is missing or already used. */
  addIfNew = (id: unknown) => {
    if (typeof id !== "string" || this.ids.has(id)) return false;
    this.ids.add(id);
    return true;
  };
}

type Identified = { id: unknown; from: number; to: number; link?: Mark };

/** Returns all elements and links of a block. A link that spans several marks counts once. */
function idsIn(block: Node, start: number): Identified[] {
  if (block.type.name === unsupportedBlock) return [];
  const found: Identified[] = [{ id: block.attrs.id, from: start, to: start + block.nodeSize }];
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

function replaceUsedIds(tr: Transaction, block: Node, start: number, { addIfNew }: UsedIds) {
  const attribute = blockOf(block) as BlockAttribute | null;
  if (!attribute) tr.setNodeAttribute(start, "block", newBlockAttribute());
  else if (!addIfNew(attribute.id)) tr.setNodeAttribute(start, "block", { ...attribute, id: newId() });
  for (const { id, from, to, link } of idsIn(block, start)) {
    if (addIfNew(id)) continue;
    if (link) tr.addMark(from, to, linkType.create({ ...link.attrs, id: newId() }));
    else tr.setNodeAttribute(from, "id", newId());
  }
}

/** Plugin that keeps the ids of blocks, elements and links unique after each change. If a block is split, the first part keeps its id. */
export const uniqueIds = () =>
  new Plugin({
    appendTransaction(_transactions, { doc: before }, { doc, tr }) {
      if (doc === before) return null;
      const unchanged = new Set(before.children);
      const usedIds = new UsedIds();
      for (const block of doc.children) {
        if (!unchanged.has(block)) continue;
        usedIds.addIfNew(blockOf(block).id);
        for (const { id } of idsIn(block, 0)) usedIds.addIfNew(id);
      }
      doc.forEach((block, pos) => {
        if (!unchanged.has(block)) replaceUsedIds(tr, block, pos, usedIds);
      });
      return tr.docChanged ? tr : null;
    },
  });
