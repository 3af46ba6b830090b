import { useEffect, useLayoutEffect, useRef, useState, type AriaAttributes, type RefObject } from "react";
import { Editor, type Kept } from "./Editor.ts";
import { PartPortals } from "./PartPortals.tsx";
import { EditorContext } from "./useEditor.ts";

export type WritingSurfaceProps = {
  text?: string;
  onWrite: (text: string) => void;
  /** Holds the document while the editor is off the screen, so that it comes back with its undo history. */
  kept?: RefObject<unknown>;
  names?: AriaAttributes & { id?: string };
};

const asAttributes = (names: object) =>
  Object.fromEntries(Object.entries(names).flatMap(([name, value]) => (value === undefined ? [] : [[name, String(value)]])));

/** The editor itself. Everything that it needs loads with this file. */
export function WritingSurface({ text, onWrite, kept, names = {} }: WritingSurfaceProps) {
  const place = useRef<HTMLDivElement>(null);
  const [editor, setEditor] = useState<Editor>();

  useLayoutEffect(() => {
    const editor = new Editor(place.current!, text, asAttributes(names), (kept?.current as Kept | undefined) ?? undefined);
    setEditor(editor);
    editor.view.dom.focus({ preventScroll: true });
    return () => {
      const left = editor.leave();
      if (kept) kept.current = left;
    };
  }, []);
  useLayoutEffect(() => {
    if (editor) editor.onWrite = onWrite;
  });
  useEffect(() => editor?.takeIn(text), [editor, text]);

  return (
    <div ref={place} className="relative pt-4 pr-6 pb-6 pl-13">
      {editor && (
        <EditorContext value={editor}>
          <PartPortals editor={editor} />
        </EditorContext>
      )}
    </div>
  );
}
