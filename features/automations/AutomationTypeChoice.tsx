/*
 * Shows the types of automation as buttons and writes the selected one to the surrounding form.
 * Types in exclude stay visible but disabled. Selecting a type validates the field at once, so an
 * error about a missing type can disappear without another submit.
 */
import { get, useFormContext, useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicBoxEditFieldSelect } from "#kit/editors/DynamicBoxEditFieldSelect.tsx";
import { useFieldErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { automationTypeIcons, offeredTypes } from "./types.ts";

/** The first question about a new automation. What the step has already is not offered again. */
export function AutomationTypeChoice({ name, exclude }: { name: string; exclude: readonly string[] }) {
  const { t } = useTranslation("automations");
  const { setValue } = useFormContext();
  // Errors are nested like the values, so a name such as "automations.0.type" has to be resolved
  // with get rather than used as a key.
  const { errors } = useFormState({ name });
  const scrollRef = useFieldErrorScroll<HTMLDivElement>(name);
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditFieldSelect
        typeButtons={offeredTypes.map((type) => ({
          type,
          icon: automationTypeIcons[type],
          title: `automations:type.${type}`,
          disabled: exclude.includes(type),
        }))}
        onSelect={(type) => setValue(name, type, { shouldDirty: true, shouldValidate: true })}
        showAlert={!!get(errors, name)}
        alertColor="error"
        alert={t("automations:validation.type.required")}
      />
    </div>
  );
}
