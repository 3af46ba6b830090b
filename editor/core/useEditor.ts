import { createContext, use, useSyncExternalStore } from "react";
import type { EditorState } from "prosemirror-state";
import type { Editor } from "./Editor.ts";

export const EditorContext = createContext<Editor | null>(null);

/** The editor around a part of a block; only for parts that are drawn where somebody writes. */
export function useEditor(): Editor {
  const editor = use(EditorContext);
  if (!editor) throw new Error("This part is drawn outside an editor.");
  return editor;
}

/** A value that follows the document and the selection. It must be the same as long as nothing in it changed. */
export const useEditorValue = <T>(editor: Editor, read: (state: EditorState) => T): T =>
  useSyncExternalStore(editor.subscribe, () => read(editor.view.state));
