/*
 * Connects a form field to the block editor and puts a frame with title, message and tabs around
 * it. The value from useField feeds both the editor and the read-only preview. Changes do not come
 * back through a callback here: BlockEditor writes them into the surrounding form under the same
 * field name, so both must use the same form.
 */
import { useEffect, useRef, type ComponentProps } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useField } from "#kit/form/useField.ts";
import { EditorFrame } from "#kit/markdown/EditorFrame.tsx";
import { BlockEditor } from "./BlockEditor.tsx";

type BlockTextEditorProps = Pick<ComponentProps<typeof EditorFrame>, "title" | "error" | "helperText" | "className"> & {
  fieldName: string;
  titleProps?: { bold?: boolean; className?: string };
  status?: RequestStatus;
  defaultShowType?: "editor" | "preview";
  /** Highlights the field if its value has changed. */
  markDirty?: boolean;
};

/** Field for a block document, with the tabs "Write" and "Preview". */
export function BlockTextEditor(props: BlockTextEditorProps) {
  const { fieldName, titleProps, defaultShowType = "preview", markDirty, title, error, helperText, status, className } = props;
  const { field, scrollRef, isInvalid, isChanged, message } = useField({ name: fieldName, markDirty });
  // Either the caller or the form can mark the field as wrong; the caller's helperText likewise
  // takes precedence over the form's message.
  const hasError = error || isInvalid;
  // Preserves the undo history while the preview replaces the editor.
  const preservedEditor = useRef<unknown>(null);
  // Runs only when the whole field unmounts, not when the tabs switch, so the history is released
  // with the field.
  useEffect(() => () => void (preservedEditor.current = null), []);
  return (
    <EditorFrame
      {...{ title, status, className, defaultShowType, isChanged }}
      titleProps={{ bold: true, ...titleProps, className: `${hasError ? "text-error!" : ""} ${titleProps?.className ?? ""}` }}
      ref={scrollRef}
      error={hasError}
      helperText={helperText ?? message}
      editor={(ariaProps) => (
        <BlockEditor
          name={fieldName}
          text={field.value}
          preservedEditor={preservedEditor}
          ariaProps={ariaProps}
          className="min-h-[inherit]"
        />
      )}
      preview={<BlockEditor name={fieldName} readOnly text={field.value} />}
    />
  );
}
