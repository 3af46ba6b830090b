/*
 * Connects a text input to the form through `useField` and marks it when it is changed or invalid.
 * Typed text is first stripped of ignored characters, then goes to the form together with the
 * caller's handler. The rendered element is memoized: it is reused when only the form notifies the
 * field, but built again when a parent render passes new props.
 */
import { ErrorCircle16Regular } from "@fluentui/react-icons";
import InputAdornment from "@mui/material/InputAdornment";
import type { OutlinedInputProps } from "@mui/material/OutlinedInput";
import { useForkRef } from "@mui/material/utils";
import { useMemo, type Ref } from "react";
import { TextInput, type TextInputProps as ControlProps } from "./TextInput.tsx";
import { useField, type ChangeHandler, type FieldOptions } from "./useField.ts";

export type TextInputProps = FieldOptions &
  Omit<ControlProps, "onChange" | "name" | "required" | "inputRef" | "error"> & {
    /** Props of the input's frame. `inputProps` are passed to the input element. */
    InputProps?: Partial<OutlinedInputProps>;
    inputRef?: Ref<HTMLInputElement>;
    onChange?: ChangeHandler<string>;
  };

export type InputTextFieldProps = TextInputProps & {
  /**
   * When true, it takes precedence over the `autoComplete` prop.
   */
  autoCompleteOff?: boolean;
  /** Matching characters are removed while typing. */
  ignorePattern?: RegExp;
};

/**
 * Created once outside the component, because it depends on no props.
 */
const errorIcon = (
  <InputAdornment position="end">
    <ErrorCircle16Regular />
  </InputAdornment>
);

export function InputTextField(props: InputTextFieldProps) {
  const { field, scrollRef, isInvalid, isChanged, message, change } = useField(props);
  const { value, onBlur } = field;
  // Gives the input element to both the form and the caller. It is a hook, so it has to run
  // outside the memo callback.
  const ref = useForkRef<HTMLInputElement>(field.ref, props.inputRef);
  // Memoized, because lists notify all their fields of every added or removed row.
  return useMemo(() => {
    // Takes out what the input must not receive through `rest`. An `ignorePattern` without the `g`
    // flag removes only the first match on each change.
    const { name, required, markDirty, autoCompleteOff, ignorePattern, onChange, InputProps, inputRef, ...rest } = props;
    // False for valid and multiline fields, which renders nothing. An `endAdornment` in
    // `slotProps.input` or `InputProps` replaces the icon, because both are spread after it.
    const endAdornment = isInvalid && !rest.multiline && errorIcon;
    return (
      <TextInput
        {...rest}
        ref={scrollRef}
        id={name}
        className={`${rest.className ?? ""} ${isChanged ? "is-changed" : ""}`}
        required={required}
        autoComplete={autoCompleteOff ? "off" : rest.autoComplete}
        error={isInvalid}
        helperText={message ?? rest.helperText}
        value={value}
        onBlur={onBlur}
        onChange={({ target }) => change(ignorePattern ? target.value.replace(ignorePattern, "") : target.value, onChange)}
        inputRef={ref}
        slotProps={{ ...rest.slotProps, input: { endAdornment, ...rest.slotProps?.input, ...InputProps } }}
      />
    );
  }, [props, value, onBlur, change, ref, scrollRef, isInvalid, isChanged, message]);
}
