/*
 * Edits a step and the automations attached to it. Stored automations are converted to form values
 * when the form opens, checked by the schema, and converted back by `toBody`. The type, color and
 * default switch are added to the fields of the shared dictionary form.
 */
import { useTranslation } from "react-i18next";
import { array, looseObject } from "valibot";
import { step, stepTypes } from "#common/records/step.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { ColorSelectField } from "#kit/form/ColorSelectField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { WhenLoaded } from "#kit/form/FormFrame.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import {
  AutomationsField,
  automationSchema,
  automationsOf,
  newAutomation,
  storedAutomationsOf,
  toAutomationBody,
  type AutomationFormValues,
} from "../automations/public.ts";
import type { StepEntry } from "./store.ts";

/**
 * Unlike a required list, `automations` has no minimum length, so a step without automations is
 * valid.
 */
const schema = looseObject({ ...recordSchema(step, "steps").entries, automations: array(automationSchema) });
const empty = { automations: [] };
const rows = { empty, of: ({ automations }: StepEntry) => ({ automations: storedAutomationsOf(automations) }) };
const draftFields = { automations: { row: newAutomation } };
/**
 * Copies convert automations with `automationsOf` instead of `storedAutomationsOf`. Both variants
 * are constants outside the component, so they stay the same objects between renders.
 */
const copiedRows = { empty, of: ({ automations }: StepEntry) => ({ automations: automationsOf(automations) }) };

/**
 * Values without `automations` are returned as they are, so the request does not mention them. An
 * empty array is truthy and is still sent as `[]`, which keeps "none left" distinct from "not
 * included".
 */
function toBody({ automations, ...values }: Record<string, unknown>) {
  return automations ? { ...values, automations: (automations as AutomationFormValues[]).map(toAutomationBody) } : values;
}

export function StepsForm(props: RecordFormProps<StepEntry>) {
  const { t } = useTranslation("steps");
  const label = (name: string) => t(`steps:components.form.fieldLabel.${name}`);
  const cards = (
    <WhenLoaded>
      <AutomationsField markDirty />
    </WhenLoaded>
  );
  return (
    <DictionaryForm
      {...props}
      draftFields={draftFields}
      schema={schema}
      rows={props.mode === "copy" ? copiedRows : rows}
      toBody={toBody}
      cards={cards}
    >
      <InputSelectField
        name="type"
        required
        markDirty
        label={label("type")}
        options={stepTypes.map((value) => ({ value, label: t(`steps:constants.type.${value}`) }))}
      />
      <ColorSelectField name="color" markDirty label={label("colorIndicator")} />
      <SwitchField name="default" markDirty label={label("default")} />
    </DictionaryForm>
  );
}
