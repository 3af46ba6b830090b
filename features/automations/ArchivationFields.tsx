/*
 * Edits the archiving rule of one automation inside whatever form surrounds it. The current rule,
 * frequency, day and date are watched, and they decide which inputs appear: a number of days, a
 * day of the month, or a date of the year. The same four values go through ruleOf to the text in
 * the alert, so the user reads the rule in words while changing it. Field names come from the
 * caller, which lets the component work both in a single form and in a list row.
 */
import Alert from "@mui/material/Alert";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { archivationFrequencies, archivationRules, maxArchivationDays } from "#common/records/automation.ts";
import { DaysMonthsPicker } from "#kit/form/DaysMonthsPicker.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { newAutomation, ruleOf, type AutomationFormValues } from "./rules.ts";
import { useRuleText } from "./useRuleText.ts";

export type AutomationFieldsProps = {
  /** Returns the form's field name for a property of the automation. */
  fieldName: (property: keyof AutomationFormValues) => string;
  markDirty?: boolean;
};

/** Edits when candidates who entered the step are archived. */
export function ArchivationFields({ fieldName, markDirty }: AutomationFieldsProps) {
  const { t } = useTranslation("automations");
  const { setValue } = useFormContext();
  const ruleText = useRuleText();
  // useWatch returns the values in the order of the names, so the names, the variables and the
  // cast must be changed together.
  const [rule, frequancy, days, monthsDays] = useWatch({
    name: [fieldName("rule"), fieldName("frequancy"), fieldName("days"), fieldName("monthsDays")],
  }) as [AutomationFormValues["rule"], AutomationFormValues["frequancy"], AutomationFormValues["days"], AutomationFormValues["monthsDays"]];
  const isDate = rule === "inDate";
  // The rule is tested too, so a frequency of "years" has no effect on the inputs while another
  // rule is selected.
  const isYearly = isDate && frequancy === "years";
  // The limit follows the selected rule, and the form's schema checks the days against the same
  // function.
  const max = maxArchivationDays({ rule });
  const label = t(`automations:fieldLabel.${isDate ? "date" : "daysCount"}`);

  return (
    <div className="flex flex-col gap-5">
      <div className="grid gap-5 md:grid-cols-3">
        <InputSelectField
          name={fieldName("rule")}
          required
          markDirty={markDirty}
          needUnregister={false}
          label={t("automations:fieldLabel.rule")}
          options={archivationRules.map((value) => ({ value, label: t(`automations:archivation.rule.${value}`) }))}
          onChange={(value, commit) => {
            // The old number meant something else under the previous rule, so it is replaced: 30
            // days of waiting become day 1 after a switch to "inDate", and an empty value after a
            // switch to "immediately", where the input is disabled.
            setValue(fieldName("days"), value === "immediately" ? "" : 1, { shouldValidate: true, shouldDirty: true });
            // Back to "months", so "inDate" starts with the number input and not with the date
            // picker.
            setValue(fieldName("frequancy"), newAutomation.frequancy, { shouldDirty: true });
            commit();
          }}
        />
        {isDate && (
          <InputSelectField
            name={fieldName("frequancy")}
            required
            markDirty={markDirty}
            needUnregister={false}
            label={t("automations:fieldLabel.frequency")}
            options={archivationFrequencies.map((value) => ({ value, label: t(`automations:archivation.frequency.${value}`) }))}
          />
        )}
        {isYearly ? (
          <DaysMonthsPicker name={fieldName("monthsDays")} required markDirty={markDirty} label={label} />
        ) : (
          <InputNumberField
            name={fieldName("days")}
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
