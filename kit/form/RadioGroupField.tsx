/*
 * Renders radio buttons bound to one form field. The group holds no value of its own: each button
 * compares its option with the value from useField and passes a selection back through change.
 * Values therefore keep their type and are not turned into strings.
 */
import FormControl from "@mui/material/FormControl";
import FormControlLabel from "@mui/material/FormControlLabel";
import FormHelperText from "@mui/material/FormHelperText";
import Radio from "@mui/material/Radio";
import RadioGroup from "@mui/material/RadioGroup";
import { useId } from "react";
import { FieldLabel } from "./FieldLabel.tsx";
import { useField } from "./useField.ts";

type RadioGroupFieldProps = {
  fieldName: string;
  /**
   * Values are compared with ===, so an object has to be the same reference as in the form to
   * appear selected. Labels are the React keys and must be unique within the list.
   */
  options: readonly { label: string; value: unknown; disabled?: boolean }[];
  label?: string;
  required?: boolean;
  /**
   * Disables the whole group, while the flag of an option disables just that button.
   */
  disabled?: boolean;
};

/** Field with radio buttons. */
export function RadioGroupField({ fieldName, options, label, required, disabled }: RadioGroupFieldProps) {
  // Also names the radio inputs, so groups on the same page stay independent even if they share
  // their options.
  const labelId = useId();
  const messageId = `${labelId}-message`;
  // Null, so that no default value is stored in the form.
  const { field, scrollRef, message, change } = useField<unknown>({ name: fieldName, required }, null);
  return (
    <FormControl ref={scrollRef} error={!!message} disabled={disabled}>
      {label && (
        <span id={labelId} className="mb-1 text-xs font-semibold text-muted">
          <FieldLabel required={required}>{label}</FieldLabel>
        </span>
      )}
      <RadioGroup
        name={labelId}
        aria-labelledby={label ? labelId : undefined}
        aria-describedby={message ? messageId : undefined}
        aria-invalid={message ? true : undefined}
        aria-required={required}
      >
        {options.map((option, index) => (
          <FormControlLabel
            key={option.label}
            label={option.label}
            disabled={disabled || option.disabled}
            control={
              <Radio
                checked={field.value === option.value}
                slotProps={{ input: { ref: index === 0 ? field.ref : undefined } }}
                onBlur={field.onBlur}
                onChange={() => change(option.value)}
              />
            }
          />
        ))}
      </RadioGroup>
      {message && <FormHelperText id={messageId}>{message}</FormHelperText>}
    </FormControl>
  );
}
