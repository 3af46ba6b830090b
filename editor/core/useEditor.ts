import { createContext, use, useSyncExternalStore } from "react";
import type { EditorState } from "prosemirror-state";
import type { Editor } from "./Editor.ts";

export const EditorContext = createContext<Editor | null>(null);

/** Returns the surrounding editor. Only for components that render in the editor. */
export function useEditor(): Editor {
  const editor = use(EditorContext);
  if (!editor) throw new Error("useEditor requires a surrounding editor.");
  return editor;
}

/** Returns a value derived from the editor's state. `read` must return the same object if nothing has changed. */
export const useEditorValue = <T>(editor: Editor, read: (state: EditorState) => T): T =>
  useSyncExternalStore(editor.subscribe, () => read(editor.view.state));
