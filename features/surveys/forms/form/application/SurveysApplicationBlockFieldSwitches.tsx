/*
 * Lists the fixed fields of a block, each with a checkbox for its visibility and buttons for its
 * required flag. The rows come from the watched form values, and both controls write back to the
 * same array by index, so a change returns here through the watch.
 */
import { TextAsteriskRegular } from "@fluentui/react-icons";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CheckboxField } from "#kit/form/CheckboxField.tsx";
import type { BlockFieldValues } from "#common/applicationBlocks.ts";
import { RequiredButtons } from "./RequiredButtons.tsx";

/**
 * Field names complete the translation keys under this prefix, so a new field needs a label there.
 */
const texts = "surveys:components.form.field.application";

/** Selects which of a block's fixed fields are visible and which are required. */
export function SurveysApplicationBlockFieldSwitches({ path, alwaysIncluded = [] }: { path: string; alwaysIncluded?: string[] }) {
  const { t } = useTranslation("surveys");
  const { setValue } = useFormContext();
  // The path must already hold an array, since there is no fallback for undefined. Names serve as
  // React keys and must be unique within a block.
  const fields: BlockFieldValues[] = useWatch({ name: path });
  // Fields in alwaysIncluded get a locked checkbox and an icon in place of the buttons. This only
  // locks the controls; their visible and required values come from the form as they are.
  return (
    <ul>
      {fields.map(({ name, required }, index) => (
        <li key={name} className="flex min-h-13 items-center sm:min-h-11 justify-between gap-3 border-line-soft not-first:border-t">
          <CheckboxField
            name={`${path}.${index}.visible`}
            label={t(`${texts}.label.${name}`)}
            disabled={alwaysIncluded.includes(name)}
            markDirty
          />
          {alwaysIncluded.includes(name) ? (
            <ActionIcon icon={TextAsteriskRegular} color="amber" title={t(`${texts}.tooltip.alwaysRequired`)} />
          ) : (
            <RequiredButtons
              isRequired={required}
              onChange={(value) => setValue(`${path}.${index}.required`, value, { shouldDirty: true, shouldValidate: true })}
            />
          )}
        </li>
      ))}
    </ul>
  );
}
