import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState, type AriaAttributes, type RefObject } from "react";
import { useTranslation } from "react-i18next";
import { writingMargins } from "../drawing/look.ts";
import { useLinkedBlock } from "../drawing/useLinkedBlock.ts";
import { Handle } from "../tools/Handle.tsx";
import { InsertMenu } from "../tools/InsertMenu.tsx";
import { SelectionToolbar } from "../tools/SelectionToolbar.tsx";
import { useMargin } from "../tools/useMargin.ts";
import { Editor } from "./Editor.ts";
import { PartPortals } from "./PartPortals.tsx";
import { EditorContext } from "./useEditor.ts";

export type WritingSurfaceProps = {
  text?: string;
  onWrite: (text: string) => void;
  /** Preserves the document with its undo history while the editor is unmounted. */
  kept?: RefObject<unknown>;
  names?: AriaAttributes & { id?: string };
};

/** Serializes the attributes, for use as an effect's dependency. */
const asText = (names: object) => JSON.stringify(names, (_, value) => (typeof value === "boolean" ? String(value) : value));

const fields = "input, textarea, [contenteditable=true]";

/** Editor, loaded with all its dependencies. */
export function WritingSurface({ text, onWrite, kept, names = {} }: WritingSurfaceProps) {
  const { t } = useTranslation("core");
  const place = useRef<HTMLDivElement>(null);
  const [editor, setEditor] = useState<Editor>();

  const begin = useEffectEvent(() => {
    const editor = new Editor(place.current!, text, (kept?.current as Editor | null) ?? undefined);
    setEditor(editor);
    // Does not take the focus from another field if the code loaded late.
    if (!document.activeElement?.matches(fields)) editor.view.dom.focus({ preventScroll: true });
    return () => {
      editor.leave(() => kept?.current === editor);
      if (kept) kept.current = editor;
    };
  });
  useLayoutEffect(() => begin(), []);
  const hint = t("core:components.blocks.placeholder.default");
  const attributes = asText(names);
  useLayoutEffect(() => {
    if (editor) editor.onWrite = onWrite;
  });
  useLayoutEffect(() => editor?.describe(JSON.parse(attributes), hint), [editor, attributes, hint]);
  useEffect(() => editor?.takeIn(text), [editor, text]);
  useMargin(editor);
  useLinkedBlock(place, !!editor);

  return (
    <div ref={place} className={`relative flex min-h-[inherit] flex-col ${writingMargins}`}>
      {editor && (
        <EditorContext value={editor}>
          <PartPortals editor={editor} />
          <Handle editor={editor} />
          <InsertMenu editor={editor} />
          <SelectionToolbar editor={editor} />
        </EditorContext>
      )}
    </div>
  );
}
