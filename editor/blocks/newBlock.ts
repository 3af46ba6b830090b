import { newId } from "#common/document/ids.ts";
import type { Block, Element } from "#common/document/types.ts";
import { kindOf } from "./index.ts";

/** A new root element as far as a reader, a menu or a command makes it. Ids, type and an empty text are filled in. */
export type Draft = Partial<Element>;

/** A new block of a type, with what its kind begins with where the draft says nothing. */
export function newBlock(type: string, draft: Draft = {}, meta: Partial<Block["meta"]> = {}): Block {
  const kind = kindOf(type)!;
  const { children = [{ text: "" }], props, ...start } = { ...kind.create?.(), ...draft };
  const allProps = { ...(kind.elements[kind.root]!.content === "void" && { nodeType: "void" }), ...props };
  const root = { id: newId(), type: kind.root, children, ...(Object.keys(allProps).length && { props: allProps }), ...start };
  return { id: newId(), type, value: [root], meta: { order: 0, depth: 0, ...meta } };
}
