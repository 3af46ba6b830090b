import { useState, type KeyboardEventHandler, type ReactNode } from "react";
import { differsAsText, type ChangeRule } from "../form/dirtyState.ts";
import { useField } from "../form/useField.ts";
import { UndoHistory } from "./editing/UndoHistory.ts";
import { EditorFrame, type EditorFrameOptions } from "./EditorFrame.tsx";
import { MarkdownEditor, type MarkdownEditorOptions } from "./MarkdownEditor.tsx";
import { MarkdownViewer } from "./MarkdownViewer.tsx";

type TextEditorProps = EditorFrameOptions &
  MarkdownEditorOptions & {
    /** Dotted path of the value. */
    fieldName: string;
    /** Highlights the field if its value has changed. */
    markDirty?: boolean;
    /** Receives key events first, for forms that Ctrl+Enter submits. */
    onKeyDown?: KeyboardEventHandler<HTMLTextAreaElement>;
    /** Replaces the preview. */
    CustomPreview?: ReactNode;
  };

/** Null equals an empty text, unless the form had no initial value. */
const differsAsNote: ChangeRule = (value, initial) => (value === null && initial === undefined) || differsAsText(value, initial);

/** Field for notes, descriptions and emails, stored as markdown. */
export function TextEditor(props: TextEditorProps) {
  const { fieldName, markDirty, onKeyDown, CustomPreview, customToolbarIcon, exclude, template, onSetTemplate, ...frame } = props;
  const { field, scrollRef, isInvalid, isChanged, message, change } = useField({ name: fieldName, markDirty }, "", differsAsNote);
  const [undoHistory] = useState(() => new UndoHistory());
  return (
    <EditorFrame
      {...frame}
      ref={scrollRef}
      error={frame.error || isInvalid}
      helperText={message ?? frame.helperText}
      isChanged={isChanged}
      plainText={field.value}
      editor={(ariaProps) => (
        <MarkdownEditor
          {...{ undoHistory, customToolbarIcon, exclude, template, onSetTemplate }}
          value={field.value}
          onChange={change}
          mde={{ ...ariaProps, ref: field.ref, onBlur: field.onBlur, onKeyDown }}
        />
      )}
      preview={CustomPreview ?? <MarkdownViewer text={field.value} />}
    />
  );
}
