import { Plugin, PluginKey, type EditorState } from "prosemirror-state";
import { currentCell, type CurrentCell } from "./selection.ts";

export type MenuOf = "column" | "row";
const key = new PluginKey<MenuOf | null>("tableMenu");

/** Returns the open menu with the cell that has the cursor. The menu follows the cursor, because cells can re-render. */
export function openMenuOf(state: EditorState, blockId: string): (CurrentCell & { menu: MenuOf }) | undefined {
  const menu = key.getState(state);
  const current = menu && currentCell(state);
  return current && current.blockId === blockId ? { ...current, menu } : undefined;
}

export const setMenu = (state: EditorState, menu: MenuOf | null) => state.tr.setMeta(key, { menu });

export const openMenu = () =>
  new Plugin<MenuOf | null>({
    key,
    state: {
      init: () => null,
      apply(tr, open) {
        const told: { menu: MenuOf | null } | undefined = tr.getMeta(key);
        return told ? told.menu : open;
      },
    },
  });
