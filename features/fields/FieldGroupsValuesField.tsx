import { useId } from "react";
import { useWatch } from "react-hook-form";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { FieldValueRadioGroup } from "./FieldValueRadioGroup.tsx";
import type { FieldValuesFormField, FieldValuesFormGroup } from "./values.ts";

type Props = {
  /** Whether cards can be collapsed. */
  collapsible?: boolean;
  /** Whether cards are collapsed at first. */
  collapseStartState?: boolean;
  markDirty?: boolean;
};

/** Returns a field without its value, so that typing renders only the field and not the whole section. */
const shapeOf = ({ fieldId, name, type, fieldValuesOptions }: FieldValuesFormField) => ({
  fieldId,
  name,
  type,
  options: fieldValuesOptions?.map(({ optionId, label }) => ({ optionId, label })) ?? [],
});
const isFilled = ({ value, fieldValuesOptions }: FieldValuesFormField) => !!value || !!fieldValuesOptions?.some(({ selected }) => selected);
type FieldShape = ReturnType<typeof shapeOf>;

const cardFieldNames = ["fieldGroups"];

/** Edits the custom fields in a person's form, in a card for each group. */
export function FieldGroupsValuesField({ markDirty, ...card }: Props) {
  const groups = useWatch({
    name: "fieldGroups",
    compute: (list?: FieldValuesFormGroup[]) =>
      list?.map(({ id, name, fields }) => ({
        id,
        name,
        // a restored draft opens the cards with values, but not empty ones
        fieldNames: fields.some(isFilled) ? cardFieldNames : undefined,
        fields: fields.map(shapeOf),
      })),
  });
  return groups?.map(
    ({ id, name, fieldNames, fields }, groupIndex) =>
      fields.length > 0 && (
        <FormCard key={id} title={name} fieldNames={fieldNames} {...card}>
          {fields.map((field, index) => (
            <ValueEditor key={field.fieldId} {...field} path={`fieldGroups.${groupIndex}.fields.${index}`} markDirty={markDirty} />
          ))}
        </FormCard>
      ),
  );
}

function ValueEditor({ path, name, type, options, markDirty }: FieldShape & { path: string; markDirty?: boolean }) {
  const labelId = useId();
  if (type === "text") return <InputTextField fullWidth name={`${path}.value`} label={name} markDirty={markDirty} />;
  const optionsPath = `${path}.fieldValuesOptions`;
  return (
    <div role={type === "check-group" ? "group" : undefined} aria-labelledby={labelId} className="flex flex-col items-start">
      <span id={labelId} className="mb-1 font-semibold text-ink">
        {name}
      </span>
      {type === "radio-group" ? (
        <FieldValueRadioGroup fieldName={optionsPath} labelId={labelId} markDirty={markDirty} />
      ) : (
        options.map(({ optionId, label }, index) => (
          <SwitchField key={optionId} name={`${optionsPath}.${index}.selected`} label={label} markDirty={markDirty} />
        ))
      )}
    </div>
  );
}
