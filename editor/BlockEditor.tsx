import { createElement, memo, use, useEffect, useMemo, useRef, useState, type AriaAttributes, type RefObject } from "react";
import { useFormContext } from "react-hook-form";
import { readDocument } from "#common/document/document.ts";
import { MissingPart } from "#core/lazy.ts";
import { DocumentView } from "./drawing/DocumentDrawing.tsx";
import { documentClassName, writingMargins } from "./drawing/look.ts";
import { useCopying } from "./drawing/useCopying.ts";
import { useLinkedBlock } from "./drawing/useLinkedBlock.ts";

type BlockEditorProps = {
  /** Form field that receives the document. Without a form, changes stay in the editor. */
  name: string;
  readOnly?: boolean;
  className?: string;
  /** Stored document. */
  text?: string | null;
  /** Preserves the document with its undo history while the editor is unmounted. */
  kept?: RefObject<unknown>;
  /** Attributes that connect the text to its title and message. */
  names?: AriaAttributes & { id?: string };
};

/** Block document, read-only or editable. Only editing loads the rich-text library. */
export const BlockEditor = memo(function BlockEditor({ readOnly = false, className = "", text, ...writing }: BlockEditorProps) {
  return readOnly ? <Reading text={text} className={className} /> : <Writing text={text} className={className} {...writing} />;
});

function Reading({ text, className }: Pick<BlockEditorProps, "text" | "className">) {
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

type Code = typeof import("./core/WritingSurface.tsx");
let loaded: Code | undefined;

/** Returns the editor's code once loaded. `lazy` would delay it after the document has rendered. */
function useCode() {
  const [code, setCode] = useState(loaded);
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    if (code || hasFailed) return;
    import("./core/WritingSurface.tsx").then(
      (module) => setCode((loaded = module)),
      () => setFailed(true),
    );
  }, [code, hasFailed]);
  return { code, hasFailed, retry: () => setFailed(false) };
}

function Writing({ name, text, className, kept, names }: Omit<BlockEditorProps, "readOnly">) {
  const form = useFormContext() as ReturnType<typeof useFormContext> | null;
  const { code, hasFailed, retry } = useCode();
  const missing = createElement(use(MissingPart), { retry });
  return (
    <div className={className}>
      {code ? (
        <code.WritingSurface
          text={text ?? undefined}
          onWrite={(written) => form?.setValue(name, written, { shouldDirty: true })}
          kept={kept}
          names={names}
        />
      ) : (
        <Reading text={text} className={writingMargins} />
      )}
      {hasFailed && missing}
    </div>
  );
}
