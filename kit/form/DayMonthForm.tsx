import Button from "@mui/material/Button";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { monthNames } from "#core/constants/time.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { FormWrapper } from "./FormWrapper.tsx";
import { InputNumberField } from "./InputNumberField.tsx";
import { InputSelectField } from "./InputSelectField.tsx";

/** Both start at "1". */
export type DayMonth = { day: string; month: string };

const shortMonths = ["4", "6", "9", "11"];
/** Excludes 29 February, which most years lack. */
const monthLength = (month: string) => (month === "2" ? 28 : shortMonths.includes(month) ? 30 : 31);

const texts = "core:components.daysMonthsPicker.popover";

type DayMonthFormProps = DayMonth & { onChange: (value: DayMonth) => void; onClose: () => void };

export function DayMonthForm({ day: firstDay, month: firstMonth, onChange, onClose }: DayMonthFormProps) {
  const { t } = useTranslation("core");
  const methods = useForm<DayMonth>({ mode: "all", defaultValues: { day: firstDay, month: firstMonth } });
  const [day, month] = useWatch({ control: methods.control, name: ["day", "month"] });
  const length = monthLength(month);

  useChangeEffect(() => {
    if (Number(day) > length) methods.setValue("day", String(length));
    // The outer form always receives a complete value, while this day can be empty during typing.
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
