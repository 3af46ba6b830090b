import { Plugin, PluginKey, type EditorState } from "prosemirror-state";
import { inFlatBlock } from "./commands.ts";

/** Position of the insertion menu, and the length of the text that opened it. */
type Asked = { at: number; signs: number } | null;
const key = new PluginKey<Asked>("inserting");

export type Insertion = { from: number; to: number; query: string };

/** Returns the position and search text of the insertion menu, while the cursor is behind it. */
export function insertionOf(state: EditorState): Insertion | undefined {
  const asked = key.getState(state);
  const { $from, empty, from: to } = state.selection;
  if (!asked || !empty || !inFlatBlock($from) || asked.at < $from.start() || to < asked.at + asked.signs) return undefined;
  const typed = state.doc.textBetween(asked.at, to);
  return asked.signs && !typed.startsWith("/") ? undefined : { from: asked.at, to, query: typed.slice(asked.signs) };
}

export const openBlockMenu = (state: EditorState, at: number) => state.tr.setMeta(key, { at, signs: 0 } satisfies Asked);
export const closeBlockMenu = (state: EditorState) => state.tr.setMeta(key, "stop");

/** Plugin that opens the insertion menu when "/" is typed at the start of a text or after a space. */
export const inserting = () =>
  new Plugin<Asked>({
    key,
    state: {
      init: () => null,
      apply(tr, asked, _before, state) {
        const told: Asked | "stop" | undefined = tr.getMeta(key);
        if (told) return told === "stop" ? null : told;
        if (!asked) return null;
        const kept = { ...asked, at: tr.mapping.map(asked.at, -1) };
        const { $from, from } = state.selection;
        return from >= kept.at + kept.signs && from <= $from.end() && kept.at >= $from.start() ? kept : null;
      },
    },
    props: {
      handleTextInput(view, from, to, text) {
        const { $from, $to } = view.state.selection;
        if (text !== "/" || !inFlatBlock($from) || !$from.sameParent($to) || $from.parent.type.spec.code) return false;
        const before = $from.parent.textBetween(0, $from.parentOffset);
        if (before && !/\s$/.test(before)) return false;
        view.dispatch(view.state.tr.insertText("/", from, to).setMeta(key, { at: from, signs: 1 } satisfies Asked));
        return true;
      },
    },
  });
