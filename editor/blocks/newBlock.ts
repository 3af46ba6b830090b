import { newId } from "#common/document/ids.ts";
import type { Block, Element } from "#common/document/types.ts";
import { kindOf } from "./index.ts";

/** Partial root element. Ids, type and an empty text are added. */
export type Draft = Partial<Element>;

/** Creates a block with the defaults of its type. */
export function newBlock(type: string, draft: Draft = {}, meta: Partial<Block["meta"]> = {}): Block {
  const kind = kindOf(type)!;
  const { children = [{ text: "" }], props, ...others } = { ...kind.create?.(), ...draft };
  const allProps = { ...(kind.elements[kind.root]!.content === "void" && { nodeType: "void" }), ...props };
  const root = { id: newId(), type: kind.root, children, ...(Object.keys(allProps).length && { props: allProps }), ...others };
  return { id: newId(), type, value: [root], meta: { order: 0, depth: 0, ...meta } };
}
