import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState, type AriaAttributes, type RefObject } from "react";
import { useTranslation } from "react-i18next";
import { editorMargins } from "../rendering/classNames.ts";
import { useLinkedBlock } from "../rendering/useLinkedBlock.ts";
import { Handle } from "../tools/Handle.tsx";
import { InsertMenu } from "../tools/InsertMenu.tsx";
import { SelectionToolbar } from "../tools/SelectionToolbar.tsx";
import { useMargin } from "../tools/useMargin.ts";
import { Editor } from "./Editor.ts";
import { NodeViewPortals } from "./NodeViewPortals.tsx";
import { EditorContext } from "./useEditor.ts";

export type WritingSurfaceProps = {
  text?: string;
  onChange: (text: string) => void;
  /** Preserves the document with its undo history while the editor is unmounted. */
  preservedEditor?: RefObject<unknown>;
  ariaProps?: AriaAttributes & { id?: string };
};

/** Serializes the attributes, for use as an effect's dependency. Booleans become strings, as in HTML. */
const serialize = (attributes: object) => JSON.stringify(attributes, (_, value) => (typeof value === "boolean" ? String(value) : value));

const fields = "input, textarea, [contenteditable=true]";

/** Editor, loaded with all its dependencies. */
export function WritingSurface({ text, onChange, preservedEditor, ariaProps = {} }: WritingSurfaceProps) {
  const { t } = useTranslation("core");
  const surface = useRef<HTMLDivElement>(null);
  const [editor, setEditor] = useState<Editor>();

  const createEditor = useEffectEvent(() => {
    const editor = new Editor(surface.current!, text, (preservedEditor?.current as Editor | null) ?? undefined);
    setEditor(editor);
    // Does not take the focus from another field if the code loaded late.
    if (!document.activeElement?.matches(fields)) editor.view.dom.focus({ preventScroll: true });
    return () => {
      // Called for changes after the unmount, such as a finished image upload.
      const isPreserved = () => preservedEditor?.current === editor;
      editor.unmount(isPreserved);
      if (preservedEditor) preservedEditor.current = editor;
    };
  });
  useLayoutEffect(() => createEditor(), []);
  const placeholder = t("core:components.blocks.placeholder.default");
  const attributes = serialize(ariaProps);
  useLayoutEffect(() => {
    if (editor) editor.onChange = onChange;
  });
  useLayoutEffect(() => editor?.setLabels(JSON.parse(attributes), placeholder), [editor, attributes, placeholder]);
  useEffect(() => editor?.receiveText(text), [editor, text]);
  useMargin(editor);
  useLinkedBlock(surface, !!editor);

  return (
    <div ref={surface} className={`relative flex min-h-[inherit] flex-col ${editorMargins}`}>
      {editor && (
        <EditorContext value={editor}>
          <NodeViewPortals editor={editor} />
          <Handle editor={editor} />
          <InsertMenu editor={editor} />
          <SelectionToolbar editor={editor} />
        </EditorContext>
      )}
    </div>
  );
}
