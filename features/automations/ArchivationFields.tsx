import Alert from "@mui/material/Alert";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { archivationFrequencies, archivationRules, lastArchivationDay } from "#common/records/automation.ts";
import { DaysMonthsPicker } from "#kit/form/DaysMonthsPicker.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { newAutomation, ruleOf, type AutomationFormValues } from "./rules.ts";
import { useRuleText } from "./useRuleText.ts";

export type AutomationFieldsProps = {
  /** Returns the name of the automation's property in the form. */
  at: (property: keyof AutomationFormValues) => string;
  markDirty?: boolean;
};

/** Edits when candidates who entered the step are archived. */
export function ArchivationFields({ at, markDirty }: AutomationFieldsProps) {
  const { t } = useTranslation("automations");
  const { setValue } = useFormContext();
  const ruleText = useRuleText();
  const [rule, frequancy, days, monthsDays] = useWatch({ name: [at("rule"), at("frequancy"), at("days"), at("monthsDays")] }) as [
    AutomationFormValues["rule"],
    AutomationFormValues["frequancy"],
    AutomationFormValues["days"],
    AutomationFormValues["monthsDays"],
  ];
  const isDate = rule === "inDate";
  const isYearly = isDate && frequancy === "years";
  const max = lastArchivationDay({ rule });
  const label = t(`automations:fieldLabel.${isDate ? "date" : "daysCount"}`);

  return (
    <div className="flex flex-col gap-5">
      <div className="grid gap-5 md:grid-cols-3">
        <InputSelectField
          name={at("rule")}
          required
          markDirty={markDirty}
          needUnregister={false}
          label={t("automations:fieldLabel.rule")}
          options={archivationRules.map((value) => ({ value, label: t(`automations:archivation.rule.${value}`) }))}
          onChange={(value, commit) => {
            setValue(at("days"), value === "immediately" ? "" : 1, { shouldValidate: true, shouldDirty: true });
            setValue(at("frequancy"), newAutomation.frequancy, { shouldDirty: true });
            commit();
          }}
        />
        {isDate && (
          <InputSelectField
            name={at("frequancy")}
            required
            markDirty={markDirty}
            needUnregister={false}
            label={t("automations:fieldLabel.frequency")}
            options={archivationFrequencies.map((value) => ({ value, label: t(`automations:archivation.frequency.${value}`) }))}
          />
        )}
        {isYearly ? (
          <DaysMonthsPicker name={at("monthsDays")} required markDirty={markDirty} label={label} />
        ) : (
          <InputNumberField
            name={at("days")}
            disabled={rule === "immediately"}
            required={rule !== "immediately"}
            markDirty={markDirty}
            label={label}
            InputProps={{ inputProps: { min: 1, max, step: 1 } }}
          />
        )}
      </div>
      <Alert severity="info">{ruleText(ruleOf({ ...newAutomation, rule, frequancy, days, monthsDays }))}</Alert>
    </div>
  );
}
