import { createElement, memo, use, useEffect, useMemo, useRef, useState, type AriaAttributes, type RefObject } from "react";
import { useFormContext } from "react-hook-form";
import { readDocument } from "#common/document/document.ts";
import { MissingPart } from "#core/lazy.ts";
import { DocumentView } from "./drawing/DocumentDrawing.tsx";
import { documentClassName, writingMargins } from "./drawing/look.ts";
import { useCopying } from "./drawing/useCopying.ts";
import { useLinkedBlock } from "./drawing/useLinkedBlock.ts";

type BlockEditorProps = {
  /** The field of the form that receives the document; without a form around it, changes stay in the editor. */
  name: string;
  readOnly?: boolean;
  className?: string;
  /** The document to show, as it is stored. */
  text?: string | null;
  /** Keeps the document with its undo history while the editor is off the screen. */
  kept?: RefObject<unknown>;
  /** Joins the text to its title and its message. */
  names?: AriaAttributes & { id?: string };
};

/** A document of blocks, for reading or for writing. Only writing loads the rich-text core. */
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

/** The editor's code as soon as it is there. React's own way would hold it back a while once the document is shown. */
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
