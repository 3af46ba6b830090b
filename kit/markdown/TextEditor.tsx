import { useState, type KeyboardEventHandler, type ReactNode } from "react";
import { differsAsText, type ChangeRule } from "../form/changeMarks.ts";
import { useField } from "../form/useField.ts";
import { Steps } from "./editing/Steps.ts";
import { EditorFrame, type EditorFrameOptions } from "./EditorFrame.tsx";
import { MarkdownEditor, type WritingOptions } from "./MarkdownEditor.tsx";
import { MarkdownViewer } from "./MarkdownViewer.tsx";

type TextEditorProps = EditorFrameOptions &
  WritingOptions & {
    /** Dotted path into the form's values. */
    fieldName: string;
    /** Shows that the text differs from the one the form began with. */
    markDirty?: boolean;
    /** Hears the keys pressed in the text first, for a form that Ctrl+Enter sends. */
    onKeyDown?: KeyboardEventHandler<HTMLTextAreaElement>;
    /** Stands in for the formatted text. */
    CustomPreview?: ReactNode;
  };

/** Null is as good as no text, except to a form that began without this field. */
const differsAsNote: ChangeRule = (value, initial) => (value === null && initial === undefined) || differsAsText(value, initial);

/** The field for notes, descriptions and letters: markdown, kept as plain text. */
export function TextEditor(props: TextEditorProps) {
  const { fieldName, markDirty, onKeyDown, CustomPreview, customToolbarIcon, exclude, template, onSetTemplate, ...frame } = props;
  const { field, scrollRef, isInvalid, isChanged, message, change } = useField({ name: fieldName, markDirty }, "", differsAsNote);
  const [steps] = useState(() => new Steps());
  return (
    <EditorFrame
      {...frame}
      ref={scrollRef}
      error={frame.error || isInvalid}
      helperText={message ?? frame.helperText}
      isChanged={isChanged}
      plainText={field.value}
      editor={(names) => (
        <MarkdownEditor
          {...{ steps, customToolbarIcon, exclude, template, onSetTemplate }}
          value={field.value}
          onChange={change}
          mde={{ ...names, ref: field.ref, onBlur: field.onBlur, onKeyDown }}
        />
      )}
      preview={CustomPreview ?? <MarkdownViewer text={field.value} />}
    />
  );
}
