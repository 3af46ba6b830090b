import FormControlLabel from "@mui/material/FormControlLabel";
import Radio from "@mui/material/Radio";
import RadioGroup from "@mui/material/RadioGroup";
import { useFormState, get } from "react-hook-form";
import { useField } from "#kit/form/useField.ts";

type OptionalRadioGroupProps = { name: string; label: string; options: readonly { id: string; label: string }[] };

/** Selects one option or none: clicking the selected option clears it. */
export function OptionalRadioGroup({ name, label, options }: OptionalRadioGroupProps) {
  const { defaultValues } = useFormState();
  const { field, scrollRef, isChanged, change } = useField({ name, markDirty: true });
  const { value } = field;
  const initialValue: unknown = get(defaultValues, name);
  return (
    <RadioGroup ref={scrollRef} name={name} aria-label={label} className="grid gap-x-4 sm:grid-cols-2 lg:grid-cols-4">
      {options.map((option, index) => (
        <FormControlLabel
          key={option.id}
          label={option.label}
          // highlights both the old and the new selection
          className={isChanged && [value, initialValue].includes(option.id) ? "is-changed" : ""}
          control={
            <Radio
              checked={option.id === value}
              slotProps={{ input: { ref: index === 0 ? field.ref : undefined } }}
              onBlur={field.onBlur}
              onChange={() => change(option.id)}
              // clears the selected option, for which browsers send no change event
              onClick={() => option.id === value && change("")}
            />
          }
        />
      ))}
    </RadioGroup>
  );
}
