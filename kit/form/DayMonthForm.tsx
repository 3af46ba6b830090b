/*
 * Edits a day and a month in a small form whose state is separate from the page's form. A change
 * of either value is compared with the length of the month: a day that is too large is lowered
 * first, and any other pair goes to `onChange` at once. There is no submit step, so the button
 * only calls `onClose`.
 */
import Button from "@mui/material/Button";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { monthNames } from "#core/constants/time.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { FormWrapper } from "./FormWrapper.tsx";
import { InputNumberField } from "./InputNumberField.tsx";
import { InputSelectField } from "./InputSelectField.tsx";

/** Numbers as text. January is "1". */
export type DayMonth = { day: string; month: string };

const monthsWith30Days = ["4", "6", "9", "11"];
/**
 * Compares text, so "4" gives 30 and "04" would not. An empty month falls through to 31.
 */
function monthLength(month: string) {
  // Excludes 29 February, which most years lack.
  if (month === "2") return 28;
  return monthsWith30Days.includes(month) ? 30 : 31;
}

const texts = "core:components.daysMonthsPicker.popover";

type DayMonthFormProps = DayMonth & { onChange: (value: DayMonth) => void; onClose: () => void };

export function DayMonthForm({ day: initialDay, month: initialMonth, onChange, onClose }: DayMonthFormProps) {
  const { t } = useTranslation("core");
  // The form reads these defaults when it is created, so later changes of the two props do not
  // overwrite what the user types.
  const methods = useForm<DayMonth>({ mode: "all", defaultValues: { day: initialDay, month: initialMonth } });
  const [day, month] = useWatch({ control: methods.control, name: ["day", "month"] });
  const length = monthLength(month);

  useEffectOn(() => {
    // With the day "31", a change of the month to "4" gives a length of 30. The day becomes "30"
    // and nothing is reported yet; that change runs the effect again, which then reports 30 April.
    if (Number(day) > length) methods.setValue("day", String(length));
    // The day is empty while the user replaces it, but the page's form always gets a complete value.
    else onChange({ day: day || "1", month: month || "1" });
  }, [day, month]);

  const months = Object.entries(monthNames).map(([value, name]) => ({ value, label: t(`core:constants.months.${name}`) }));
  return (
    <FormWrapper methods={methods} className="flex w-72 flex-wrap justify-end gap-3 p-4">
      <div className="flex w-full gap-3">
        <InputSelectField name="month" required label={t(`${texts}.formTitle.month`)} options={months} />
        <InputNumberField
          name="day"
          required
          label={t(`${texts}.formTitle.day`)}
          InputProps={{ inputProps: { min: 1, max: length, step: 1 } }}
        />
      </div>
      <Button size="small" onClick={onClose}>
        {t(`${texts}.buttons.close`)}
      </Button>
    </FormWrapper>
  );
}
