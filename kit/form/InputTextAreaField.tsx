/*
 * Connects a multiline MUI field to the form through `useField`, which supplies the value, the
 * error state and the change function. The remaining props go to the textarea element itself, not
 * to the frame around it.
 */
import TextField from "@mui/material/TextField";
import type { TextareaAutosizeProps } from "@mui/material/TextareaAutosize";
import type { ReactNode } from "react";
import { useField, type FieldOptions } from "./useField.ts";

type InputTextAreaFieldProps = FieldOptions &
  Omit<TextareaAutosizeProps, "name"> & {
    /** Buttons at the end of the last line. */
    end?: ReactNode;
  };

/** Auto-growing text area without a label. */
export function InputTextAreaField({ name, required, markDirty, className = "", scrollToError, end, ...area }: InputTextAreaFieldProps) {
  // `required` is taken out of `area` and later set only as `aria-required`, so the element has no
  // native `required` attribute. `className` is taken out too, because it styles the outer field.
  const { field, scrollRef, isInvalid, isChanged, message, change } = useField({ name, required, markDirty, scrollToError });
  return (
    <TextField
      multiline
      ref={scrollRef}
      id={name}
      className={`${className} ${isChanged ? "is-changed" : ""}`}
      disabled={area.disabled}
      error={isInvalid}
      helperText={message}
      value={field.value}
      onBlur={field.onBlur}
      onChange={({ target }) => change(target.value)}
      inputRef={field.ref}
      slotProps={{ input: { readOnly: area.readOnly, endAdornment: end }, htmlInput: { "aria-required": required, ...area } }}
    />
  );
}
