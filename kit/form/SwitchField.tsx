import FormControlLabel, { type FormControlLabelProps } from "@mui/material/FormControlLabel";
import FormHelperText from "@mui/material/FormHelperText";
import Switch, { type SwitchProps } from "@mui/material/Switch";
import type { ChangeEvent, ReactNode } from "react";
import { useField, type FieldOptions } from "./useField.ts";

type SwitchFieldProps = FieldOptions &
  Omit<FormControlLabelProps, "onChange" | "control" | "label" | "name"> & {
    label?: ReactNode;
    color?: SwitchProps["color"];
    noError?: boolean;
    onChange?: (event: ChangeEvent<HTMLInputElement>, state: boolean, commit: () => void) => void;
  };

export function SwitchField({ name, label, color = "info", noError, markDirty, onChange, ...rest }: SwitchFieldProps) {
  const { field, scrollRef, isChanged, message } = useField<boolean>({ name, markDirty }, false);
  return (
    <div ref={scrollRef} className={isChanged ? "text-accent-ink" : undefined}>
      <FormControlLabel
        {...rest}
        label={label ?? ""}
        control={
          <Switch
            color={color}
            checked={field.value}
            slotProps={{ input: { ref: field.ref } }}
            onBlur={field.onBlur}
            onChange={(event, state) => {
              const commit = () => field.onChange(state);
              if (onChange) onChange(event, state, commit);
              else commit();
            }}
          />
        }
      />
      {!noError && message && <FormHelperText error>{message}</FormHelperText>}
    </div>
  );
}
