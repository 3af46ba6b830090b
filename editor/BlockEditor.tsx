import { memo, Suspense, useMemo, type AriaAttributes, type RefObject } from "react";
import { useFormContext } from "react-hook-form";
import { readDocument } from "#common/document/document.ts";
import { lazyNamed } from "#core/lazy.ts";
import { DocumentDrawing } from "./drawing/DocumentDrawing.tsx";
import { documentLook } from "./drawing/look.ts";

const WritingSurface = lazyNamed(() => import("./core/WritingSurface.tsx"), "WritingSurface");

type BlockEditorProps = {
  /** The field of the form that receives the document; without a form around it, changes stay in the editor. */
  name: string;
  readOnly?: boolean;
  className?: string;
  /** The document to show, as it is stored. */
  text?: string | null;
  kept?: RefObject<unknown>;
  names?: AriaAttributes & { id?: string };
};

/** A document of blocks, for reading or for writing. Only writing loads the rich-text core. */
export const BlockEditor = memo(function BlockEditor({ name, readOnly = false, className = "", text, kept, names }: BlockEditorProps) {
  const form = useFormContext() as ReturnType<typeof useFormContext> | null;
  if (readOnly) return <Reading text={text} className={className} />;
  return (
    <div className={className}>
      <Suspense fallback={<Reading text={text} className="pt-4 pr-6 pb-6 pl-13" />}>
        <WritingSurface
          text={text ?? undefined}
          onWrite={(written: string) => form?.setValue(name, written, { shouldDirty: true })}
          kept={kept}
          names={names}
        />
      </Suspense>
    </div>
  );
});

function Reading({ text, className }: Pick<BlockEditorProps, "text" | "className">) {
  const blocks = useMemo(() => readDocument(text), [text]);
  return (
    <div className={`${documentLook} ${className}`}>
      <DocumentDrawing blocks={blocks} />
    </div>
  );
}
