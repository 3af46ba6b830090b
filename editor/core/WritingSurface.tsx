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
  /** Holds the document while the editor is off the screen, so that it comes back with its undo history. */
  kept?: RefObject<unknown>;
  names?: AriaAttributes & { id?: string };
};

/** Their values as text, so that an effect can tell whether any of them changed. */
const asText = (names: object) => JSON.stringify(names, (_, value) => (typeof value === "boolean" ? String(value) : value));

const fields = "input, textarea, [contenteditable=true]";

/** The editor itself. Everything that it needs loads with this file. */
export function WritingSurface({ text, onWrite, kept, names = {} }: WritingSurfaceProps) {
  const { t } = useTranslation("core");
  const place = useRef<HTMLDivElement>(null);
  const [editor, setEditor] = useState<Editor>();

  const begin = useEffectEvent(() => {
    const editor = new Editor(place.current!, text, (kept?.current as Editor | null) ?? undefined);
    setEditor(editor);
    // its code may have come late: whoever writes elsewhere by now goes on there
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
