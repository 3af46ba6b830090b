/*
 * Binds a boolean form value to a control that the caller draws. State from useField is packed
 * into control props for renderControl, while the label and the error message are rendered here. A
 * click comes back through onChange and goes either straight into the form or first to the
 * caller's handler.
 */
import FormControl from "@mui/material/FormControl";
import FormControlLabel, { type FormControlLabelProps } from "@mui/material/FormControlLabel";
import FormHelperText from "@mui/material/FormHelperText";
import { useId, type ChangeEvent, type ComponentProps, type FocusEventHandler, type ReactElement, type ReactNode } from "react";
import { differsAsFlag } from "./dirtyState.ts";
import { useField, type FieldOptions } from "./useField.ts";

export type ToggleFieldProps = Omit<FieldOptions, "required"> &
  Omit<FormControlLabelProps, "onChange" | "control" | "label" | "name"> & {
    label?: ReactNode;
    /** Hides the error message, which is shown elsewhere. */
    noError?: boolean;
    /** Receives the new value. Call `commit` to store it. */
    onChange?: (event: ChangeEvent<HTMLInputElement>, isChecked: boolean, commit: () => void) => void;
  };

type ControlProps = {
  /**
   * True only for a form value of exactly true, so null or undefined is drawn as off.
   */
  checked: boolean;
  /**
   * Carries the field's ref and the link to the error message, so renderControl has to pass it on
   * to the input.
   */
  slotProps: { input: ComponentProps<"input"> };
  onBlur: FocusEventHandler;
  onChange: (event: ChangeEvent<HTMLInputElement>, isChecked: boolean) => void;
};

/** Boolean field, rendered as a switch or checkbox. */
export function ToggleField(props: ToggleFieldProps & { renderControl: (control: ControlProps) => ReactElement }) {
  const { name, label = "", noError, markDirty, onChange, renderControl, className = "", ...rest } = props;
  const { field, scrollRef, isInvalid, isChanged, message } = useField<boolean>({ name, markDirty }, false, differsAsFlag);
  const messageId = useId();
  // Hides just the text: the control is still marked as invalid, but does not refer to a message
  // that is not rendered.
  const shownMessage = noError ? undefined : message;
  return (
    <FormControl ref={scrollRef} error={isInvalid}>
      <FormControlLabel
        {...rest}
        className={`${className} ${isChanged ? "is-changed" : ""}`}
        label={label}
        control={renderControl({
          checked: field.value === true,
          slotProps: {
            input: { ref: field.ref, "aria-invalid": isInvalid || undefined, "aria-describedby": shownMessage ? messageId : undefined },
          },
          onBlur: field.onBlur,
          onChange(event, isChecked) {
            // Until this is called, the form keeps its old value and the control stays as it was,
            // so a handler can ask for confirmation first.
            const commit = () => field.onChange(isChecked);
            if (onChange) onChange(event, isChecked, commit);
            else commit();
          },
        })}
      />
      {shownMessage && (
        <FormHelperText id={messageId} className="-mt-1">
          {shownMessage}
        </FormHelperText>
      )}
    </FormControl>
  );
}
