/*
 * Draws the editable list of days inside the holiday calendar form. LineArrayField manages the
 * lines of the "days" form value, and Inputs draws the three fields of one line, bound by index.
 * The year comes from the parent and only bounds the date picker.
 */
import { memo } from "react";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { leapYearFrom } from "#common/calendarDays.ts";
import { LineArrayField } from "#kit/editors/LineArrayField.tsx";
import { underHeading } from "#kit/editors/underHeading.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";

const texts = "holidays:components";
/**
 * Shared by the headings and the inputs, so that the columns line up; change a width here and both
 * follow.
 */
const widths = { day: "sm:w-32 sm:flex-none", name: "sm:min-w-0 sm:flex-1", workingDay: "sm:w-40 sm:flex-none" };
/**
 * Values of an added line. The day starts as null, so the user has to pick one.
 */
const newDay = { day: null, name: "", workingDay: false };

const Inputs = memo(({ index, year }: { index: number; year: number }) => {
  const { t } = useTranslation("holidays");
  // Builds the props common to the fields of a line: for index 2 and "day" the name is
  // "days.2.day", the path of that value in the form.
  const field = (name: string) => ({ name: `days.${index}.${name}`, label: t(`${texts}.form.fieldLabel.${name}`), markDirty: true });
  return (
    <div className="flex gap-2 max-sm:flex-col max-sm:gap-3">
      <div className={widths.day}>
        <DateField
          {...field("day")}
          required
          format="dd.MM"
          minDateTime={`${year}-01-01`}
          // a 29 February has the next leap year as its year
          maxDateTime={`${leapYearFrom(year)}-12-31`}
          className={underHeading}
        />
      </div>
      <div className={widths.name}>
        <InputTextField {...field("name")} required className={underHeading} />
      </div>
      <div className={widths.workingDay}>
        <SwitchField {...field("workingDay")} />
      </div>
    </div>
  );
});

/** Edits the holidays of a calendar. They recur every year, so only day and month are entered. */
export function HolidaysDaysField({ year }: { year: number }) {
  const { t } = useTranslation("holidays");
  // Subscribes to the errors of "days" alone. With an error there, the text for an empty list
  // changes from a hint to the rule in the error colour.
  const { errors } = useFormState({ name: "days" });
  const atLeastOneText = t(`${texts}.forms.validation.days.min`);
  // The last two headings have no text but keep their widths, for the switch and for a narrow
  // column at the end of the line.
  const headings = [
    { label: t(`${texts}.form.fieldLabel.day`), required: true, className: widths.day },
    { label: t(`${texts}.form.fieldLabel.name`), required: true, className: widths.name },
    { label: "", className: widths.workingDay },
    { label: "", className: "w-8" },
  ];
  return (
    <LineArrayField
      name="days"
      columns={headings}
      defaultValue={newDay}
      content={({ index }) => <Inputs index={index} year={year} />}
      emptyText={errors.days ? atLeastOneText : t(`${texts}.editHolidayDaysList.infoText.noHolidayDays`)}
      emptyTextColor={errors.days ? "error" : "info"}
      addText={t(`${texts}.editHolidayDaysList.buttonLabel.addHolidayDay`)}
      // the tooltip of the delete buttons states the rule, not the action
      removeText={atLeastOneText}
    />
  );
}
