import FormControlLabel from "@mui/material/FormControlLabel";
import Radio from "@mui/material/Radio";
import RadioGroup from "@mui/material/RadioGroup";
import { get, useFormState } from "react-hook-form";
import { useField } from "#kit/form/useField.ts";
import type { FieldValuesFormOption } from "./values.ts";

const selectedIdOf = (options: unknown) => (options as FieldValuesFormOption[] | undefined)?.find(({ selected }) => selected)?.optionId;
/** The field counts as changed if another option is selected. */
const differs = (value: unknown, initial: unknown) => selectedIdOf(value) !== selectedIdOf(initial);

type Props = { fieldName: string; labelId: string; markDirty?: boolean };

/** Selects one of a field's options. The form contains the state of each option; a selection can be changed but not removed. */
export function FieldValueRadioGroup({ fieldName, labelId, markDirty }: Props) {
  const { defaultValues } = useFormState();
  const { field, scrollRef, isChanged, change } = useField<FieldValuesFormOption[]>({ name: fieldName, markDirty }, [], differs);
  const initialId = selectedIdOf(get(defaultValues, fieldName));
  return (
    <RadioGroup ref={scrollRef} name={labelId} aria-labelledby={labelId}>
      {field.value.map(({ optionId, label, selected }, index) => (
        <FormControlLabel
          key={optionId}
          label={label}
          // highlights both the old and the new selection
          className={isChanged && (selected || optionId === initialId) ? "is-changed" : ""}
          control={
            <Radio
              checked={selected}
              slotProps={{ input: { ref: index === 0 ? field.ref : undefined } }}
              onBlur={field.onBlur}
              onChange={() => change(field.value.map((option) => ({ ...option, selected: option.optionId === optionId })))}
            />
          }
        />
      ))}
    </RadioGroup>
  );
}
