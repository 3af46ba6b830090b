import { readDocument, writeDocument } from "#common/document/document.ts";
import type { Block } from "#common/document/types.ts";
import { mergeValues, type MergeConflict } from "#kit/form/mergeValues.ts";

/** Omits `order`, because inserting a block changes it in all blocks below. `writeDocument` sets it again. */
const rowsOf = (text: string) =>
  readDocument(text).map(({ meta: { order: _, ...meta }, ...block }) => ({ id: block.id, text: JSON.stringify({ ...block, meta }) }));

/** Merges two versions of a document based on `base`, block by block. Returns undefined if both changed the same block. */
export function mergeDocuments(base: string, mine: string, theirs: string): string | undefined {
  const conflicts: MergeConflict[] = [];
  const rows = mergeValues(rowsOf(base), rowsOf(mine), rowsOf(theirs), conflicts);
  return conflicts.length ? undefined : writeDocument(rows.map(({ text }) => JSON.parse(text) as Block));
}
