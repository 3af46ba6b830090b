/*
 * Shows the schedule's settings while the form's `schedule` switch is on. Its own `regular` switch
 * separates a repeated schedule, which also has a frequency, from one that creates its reports
 * once.
 */
import Alert from "@mui/material/Alert";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { FirstReportField, FrequencyFields } from "./FrequencyFields.tsx";

const texts = "analytics.reports:components.form";

/** Default values of a schedule. */
export const defaultFrequency = { frequencyMetric: "daily", frequencyValue: 1, frequencyValueDetails: null } as const;

/** Edits the schedule of automatic reports. */
export function ScheduleCard() {
  const { t } = useTranslation("analytics.reports");
  const { setValue } = useFormContext();
  const [schedule, regular]: boolean[] = useWatch({ name: ["schedule", "regular"] });
  // Has to stay below the hooks, which must run in the same order in every render.
  if (!schedule) return null;
  return (
    <FormCard title={t(`${texts}.sectionTitle.schedule`)}>
      <div className="flex flex-col gap-4">
        <SwitchField
          name="regular"
          markDirty
          label={t(`${texts}.fieldLabel.regular`)}
          onChange={(_event, isOn, commit) => {
            // Set before the commit, so the frequency fields appear already filled. Turning the
            // switch off leaves these values in the form, where scheduleErrors ignores them.
            if (isOn) for (const [name, value] of Object.entries(defaultFrequency)) setValue(name, value, { shouldDirty: true });
            commit();
          }}
        />
        {regular && <FrequencyFields />}
        <FirstReportField />
        <Alert severity="info">{t(`${texts}.fieldLabel.firstReportDateAlert`)}</Alert>
      </div>
    </FormCard>
  );
}
