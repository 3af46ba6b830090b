import TextField, { type TextFieldProps } from "@mui/material/TextField";
import type { Ref } from "react";
import { FieldLabel } from "./FieldLabel.tsx";
import { useField, type ChangeHandler, type FieldOptions } from "./useField.ts";

export type InputTextFieldProps = FieldOptions &
  Omit<TextFieldProps, "onChange" | "name" | "variant"> & {
    variant?: "outlined" | "standard" | "filled";
    autoCompleteOff?: boolean;
    /** What matches is taken out of the text while it is typed. */
    ignorePattern?: RegExp;
    onChange?: ChangeHandler<string>;
    inputRef?: Ref<HTMLInputElement>;
  };

export function InputTextField(props: InputTextFieldProps) {
  const {
    name,
    label,
    required,
    markDirty,
    autoCompleteOff,
    autoComplete,
    ignorePattern,
    onChange,
    className = "",
    helperText,
    ...rest
  } = props;
  const { field, scrollRef, isInvalid, isChanged, message, change } = useField(props);
  return (
    <TextField
      {...rest}
      ref={scrollRef}
      id={name}
      className={`${className} ${isChanged ? "is-changed" : ""}`}
      label={label && <FieldLabel required={required}>{label}</FieldLabel>}
      autoComplete={autoCompleteOff ? "nope" : autoComplete}
      error={isInvalid}
      helperText={message ?? helperText}
      value={field.value}
      onBlur={field.onBlur}
      onChange={({ target: { value } }) => change(ignorePattern ? value.replace(ignorePattern, "") : value, onChange)}
      inputRef={(element: HTMLInputElement | null) => {
        field.ref(element);
        if (typeof rest.inputRef === "function") rest.inputRef(element);
        else if (rest.inputRef) rest.inputRef.current = element;
      }}
    />
  );
}
