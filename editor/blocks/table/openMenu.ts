import { Plugin, PluginKey, type EditorState } from "prosemirror-state";
import { currentCell, type CurrentCell } from "./selection.ts";

export type TableMenuKind = "column" | "row";
const key = new PluginKey<TableMenuKind | null>("tableMenu");

/** Returns the open menu of a table, with the cell whose button opened it. That cell contains the cursor. */
export function openMenuOf(state: EditorState, blockId: string): (CurrentCell & { menu: TableMenuKind }) | undefined {
  const menu = key.getState(state);
  const current = menu && currentCell(state);
  return current && current.blockId === blockId ? { ...current, menu } : undefined;
}

/** Returns a transaction that opens a menu at the cursor, or closes it. */
export const setMenu = (state: EditorState, menu: TableMenuKind | null) => state.tr.setMeta(key, { menu });

export const openMenuState = () =>
  new Plugin<TableMenuKind | null>({
    key,
    state: {
      init: () => null,
      apply(tr, current) {
        const meta: { menu: TableMenuKind | null } | undefined = tr.getMeta(key);
        return meta ? meta.menu : current;
      },
    },
  });
