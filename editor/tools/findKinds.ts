import type { BlockKind } from "../blocks/kind.ts";

/** Returns the blocks whose title or shortcut contains the search text. */
export function findKinds(kinds: readonly BlockKind[], query: string, titleOf: (kind: BlockKind) => string): BlockKind[] {
  // With a space after it, the "/" belongs to the text.
  if (/^\s/.test(query)) return [];
  const text = query.trim().toLowerCase();
  return kinds.filter((kind) => [titleOf(kind), ...(kind.shortcuts ?? [])].some((name) => name.toLowerCase().includes(text)));
}
