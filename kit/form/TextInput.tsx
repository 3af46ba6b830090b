/*
 * Assembles a label, an input and a helper text from separate MUI parts. Props are split in two:
 * those of the input go to the control, and the rest, such as error, disabled and required, go to
 * the surrounding FormControl, which shares them with its parts through context.
 */
import FormControl from "@mui/material/FormControl";
import FormHelperText from "@mui/material/FormHelperText";
import Input from "@mui/material/Input";
import InputLabel from "@mui/material/InputLabel";
import OutlinedInput, { type OutlinedInputProps } from "@mui/material/OutlinedInput";
import type { TextFieldProps } from "@mui/material/TextField";

export type TextInputProps = Omit<TextFieldProps, "select" | "variant" | "slotProps" | "slots"> & {
  variant?: "outlined" | "standard";
  slotProps?: {
    input?: Partial<OutlinedInputProps>;
    htmlInput?: OutlinedInputProps["inputProps"];
    inputLabel?: object;
    formHelperText?: object;
  };
};

/** MUI's text field without its select component, which the first screen does not need. */
export function TextInput(props: TextInputProps) {
  const { id, label, helperText, variant = "outlined", slotProps = {}, size = "small", fullWidth = true, inputRef, ...rest } = props;
  // Whatever is not listed here lands on FormControl, so a further prop for the input has to be
  // added both here and to inputProps.
  const {
    value,
    defaultValue,
    placeholder,
    type,
    autoComplete,
    autoFocus,
    multiline,
    rows,
    minRows,
    maxRows,
    name,
    onChange,
    onBlur,
    onFocus,
    ...frameProps
  } = rest;
  const inputProps = {
    value,
    defaultValue,
    placeholder,
    type,
    autoComplete,
    autoFocus,
    multiline,
    rows,
    minRows,
    maxRows,
    name,
    onChange,
    onBlur,
    onFocus,
  };
  // The id "email" gives "email-helper-text". Without an id the helper text is still shown, but
  // the input does not refer to it.
  const helperId = helperText && id ? `${id}-helper-text` : undefined;
  const Control = variant === "standard" ? Input : OutlinedInput;
  // Slot props are spread last in each part, so they override the values set here.
  return (
    <FormControl {...frameProps} variant={variant} size={size} fullWidth={fullWidth}>
      {label && (
        <InputLabel htmlFor={id} {...slotProps.inputLabel}>
          {label}
        </InputLabel>
      )}
      <Control
        {...inputProps}
        id={id}
        inputRef={inputRef}
        aria-describedby={helperId}
        inputProps={slotProps.htmlInput}
        {...slotProps.input}
      />
      {helperText && (
        <FormHelperText id={helperId} {...slotProps.formHelperText}>
          {helperText}
        </FormHelperText>
      )}
    </FormControl>
  );
}
