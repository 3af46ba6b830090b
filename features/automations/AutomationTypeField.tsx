import { useTranslation } from "react-i18next";
import { automationTypes } from "#common/records/automation.ts";
import { TypeSelectField } from "#kit/editors/TypeSelectField.tsx";
import { automationTypeIcons } from "./types.ts";

/** Selects the type of a new automation. Types that the step already has are not offered. */
export function AutomationTypeField({ name, exclude }: { name: string; exclude: readonly string[] }) {
  const { t } = useTranslation("automations");
  return (
    <TypeSelectField
      name={name}
      typeButtons={automationTypes.map((type) => ({
        type,
        icon: automationTypeIcons[type],
        title: `automations:type.${type}`,
        disabled: exclude.includes(type),
      }))}
      alert={t("automations:validation.type.required")}
    />
  );
}
