import { Plugin, PluginKey, type Command, type EditorState } from "prosemirror-state";
import { isInTextBlock } from "./commands.ts";

/**
 * Position of the insertion menu, and the length of the text that opened it: 1 for "/", and 0 if a button opened it. After Escape, the menu
 * stays hidden until the cursor leaves its search text.
 */
type MenuState = { at: number; prefixLength: number; isHidden?: true } | null;
const key = new PluginKey<MenuState>("inserting");

export type Insertion = { from: number; to: number; query: string };

/** Returns the search text of the insertion menu with its position; undefined if the menu is closed or the cursor has left the text. */
export function insertionOf(state: EditorState): Insertion | undefined {
  const menu = key.getState(state);
  const { $from, empty, from: to } = state.selection;
  if (!menu || menu.isHidden || !empty || !isInTextBlock($from)) return undefined;
  const isCursorAfterPrefix = menu.at >= $from.start() && to >= menu.at + menu.prefixLength;
  if (!isCursorAfterPrefix) return undefined;
  const typed = state.doc.textBetween(menu.at, to);
  const isPrefixDeleted = menu.prefixLength > 0 && !typed.startsWith("/");
  return isPrefixDeleted ? undefined : { from: menu.at, to, query: typed.slice(menu.prefixLength) };
}

export const openInsertMenu = (state: EditorState, at: number) => state.tr.setMeta(key, { at, prefixLength: 0 } satisfies MenuState);
export const closeInsertMenu = (state: EditorState) => state.tr.setMeta(key, "close");
export const hideInsertMenu = (state: EditorState) =>
  state.tr.setMeta(key, { ...key.getState(state)!, isHidden: true } satisfies MenuState);

/**
 * Ignores Escape once after the menu has disappeared, because users press it to make sure that the menu is closed. It would select the whole
 * text, which the next letter would replace.
 */
export const leaveHiddenInsertMenu: Command = (state, dispatch) => {
  if (!key.getState(state)) return false;
  dispatch?.(closeInsertMenu(state));
  return true;
};

/** Plugin that opens the insertion menu when "/" is typed at the start of a text or after a space. */
export const inserting = () =>
  new Plugin<MenuState>({
    key,
    state: {
      init: () => null,
      apply(tr, menu, _before, state) {
        const command: MenuState | "close" | undefined = tr.getMeta(key);
        if (command) return command === "close" ? null : command;
        if (!menu) return null;
        const moved = { ...menu, at: tr.mapping.map(menu.at, -1) };
        const { $from, from } = state.selection;
        const isCursorAfterPrefix = moved.at >= $from.start() && from >= moved.at + moved.prefixLength && from <= $from.end();
        return isCursorAfterPrefix ? moved : null;
      },
    },
    props: {
      handleTextInput(view, from, to, text) {
        const { $from, $to } = view.state.selection;
        if (text !== "/" || !isInTextBlock($from) || !$from.sameParent($to) || $from.parent.type.spec.code) return false;
        const before = $from.parent.textBetween(0, $from.parentOffset);
        if (before && !/\s$/.test(before)) return false;
        view.dispatch(view.state.tr.insertText("/", from, to).setMeta(key, { at: from, prefixLength: 1 } satisfies MenuState));
        return true;
      },
    },
  });
