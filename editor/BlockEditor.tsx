import { createElement, memo, use, useEffect, useMemo, useRef, useState, type AriaAttributes, type RefObject } from "react";
import { useFormContext } from "react-hook-form";
import { readDocument } from "#common/document/document.ts";
import { LoadErrorContext } from "#core/lazy.ts";
import { DocumentView } from "./rendering/DocumentView.tsx";
import { documentClassName, editorMargins } from "./rendering/classNames.ts";
import { useCopying } from "./rendering/useCopying.ts";
import { useLinkedBlock } from "./rendering/useLinkedBlock.ts";

type BlockEditorProps = {
  /** Form field that receives the document. Without a form, changes stay in the editor. */
  name: string;
  readOnly?: boolean;
  className?: string;
  /** Stored document. */
  text?: string | null;
  /** Preserves the document with its undo history while the editor is unmounted. */
  preservedEditor?: RefObject<unknown>;
  /** Attributes that connect the text to its title and message. */
  ariaProps?: AriaAttributes & { id?: string };
};

/** Block document, read-only or editable. Only editing loads the rich-text library. */
export const BlockEditor = memo(function BlockEditor({ readOnly = false, className = "", text, ...editorProps }: BlockEditorProps) {
  return readOnly ? (
    <ReadOnlyDocument text={text} className={className} />
  ) : (
    <EditableDocument text={text} className={className} {...editorProps} />
  );
});

function ReadOnlyDocument({ text, className }: Pick<BlockEditorProps, "text" | "className">) {
  const blocks = useMemo(() => readDocument(text), [text]);
  const root = useRef<HTMLDivElement>(null);
  useLinkedBlock(root, blocks.length > 0);
  useCopying(root, blocks);
  return (
    <div ref={root} className={`${documentClassName} ${className}`}>
      <DocumentView blocks={blocks} />
    </div>
  );
}

type EditorModule = typeof import("./core/WritingSurface.tsx");
let loadedModule: EditorModule | undefined;

/** Returns the editor's code once loaded. Not with `lazy`, because React delays the replacement of a rendered fallback. */
function useEditorModule() {
  const [code, setCode] = useState(loadedModule);
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    if (code || hasFailed) return;
    import("./core/WritingSurface.tsx").then(
      (module) => {
        loadedModule = module;
        setCode(module);
      },
      () => setFailed(true),
    );
  }, [code, hasFailed]);
  return { code, hasFailed, retry: () => setFailed(false) };
}

function EditableDocument({ name, text, className, preservedEditor, ariaProps }: Omit<BlockEditorProps, "readOnly">) {
  const form = useFormContext() as ReturnType<typeof useFormContext> | null;
  const { code, hasFailed, retry } = useEditorModule();
  const loadError = createElement(use(LoadErrorContext), { retry });
  return (
    <div className={className}>
      {code ? (
        <code.WritingSurface
          text={text ?? undefined}
          onChange={(value) => form?.setValue(name, value, { shouldDirty: true, shouldValidate: true })}
          preservedEditor={preservedEditor}
          ariaProps={ariaProps}
        />
      ) : (
        <ReadOnlyDocument text={text} className={editorMargins} />
      )}
      {hasFailed && loadError}
    </div>
  );
}
