/*
 * Shows one number input for each week day inside a react-hook-form form, whose context supplies
 * the values and errors. The inputs hide their own messages, and the field collects them into one
 * alert.
 */
import Alert from "@mui/material/Alert";
import FormHelperText from "@mui/material/FormHelperText";
import { useFormState, type FieldError } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { weekDays } from "#common/records/timetable.ts";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { useFieldMessage } from "#kit/form/useField.ts";

/**
 * Half hours are allowed, so 7.5 fits the step and 7.25 does not. The object is outside the
 * component so that it stays the same between renders.
 */
const bounds = { inputProps: { min: 0, max: 24, step: 0.5 } };

/** Edits the working hours of each day. Errors are shown together below all days. */
export function WeekDaysField({ markDirty }: { markDirty?: boolean }) {
  const { t } = useTranslation("timetables");
  // Subscribes to the week days alone; errors of other fields, such as the name, are not shown
  // here.
  const { errors } = useFormState({ name: weekDays });
  const messageOf = useFieldMessage();
  // Days without a message are dropped, and the rest keep the order of the week. An empty list
  // hides the alert altogether.
  const messages = weekDays.map((day) => messageOf(errors[day] as FieldError | undefined)).filter(Boolean);
  return (
    <div className="flex flex-col gap-5 md:col-span-3">
      <Alert severity="info">{t("timetables:components.form.alert.weekDays")}</Alert>
      <div className="grid gap-x-3 gap-y-5 md:grid-cols-7">
        {weekDays.map((day) => (
          <InputNumberField
            key={day}
            name={day}
            required
            markDirty={markDirty}
            label={t(`timetables:components.form.fieldLabel.${day}`)}
            showHelperText={false}
            InputProps={bounds}
          />
        ))}
      </div>
      {messages.length > 0 && (
        <FormHelperText error id="timetable-error-text" role="alert">
          {messages.join(", ")}
        </FormHelperText>
      )}
    </div>
  );
}
