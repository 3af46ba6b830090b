import type { BlockKind } from "../blocks/kind.ts";

/** Returns the blocks whose title or shortcut contains the search text. */
export function findKinds(kinds: readonly BlockKind[], query: string, titleOf: (kind: BlockKind) => string): BlockKind[] {
  // The query is the text after a typed "/". If it starts with a space, the "/" is ordinary text.
  if (/^\s/.test(query)) return [];
  const text = query.trim().toLowerCase();
  return kinds.filter((kind) => [titleOf(kind), ...(kind.shortcuts ?? [])].some((name) => name.toLowerCase().includes(text)));
}
