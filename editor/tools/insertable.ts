import type { BlockKind } from "../blocks/kind.ts";

/** The blocks whose title or one of whose shortcuts holds what was typed. */
export function findKinds(kinds: readonly BlockKind[], query: string, titleOf: (kind: BlockKind) => string): BlockKind[] {
  // a sentence that goes on after the sign
  if (/^\s/.test(query)) return [];
  const wanted = query.trim().toLowerCase();
  return kinds.filter((kind) => [titleOf(kind), ...(kind.shortcuts ?? [])].some((name) => name.toLowerCase().includes(wanted)));
}
