/*
 * Shows a day and a month as one box and edits them in a popover. The page's form holds the two
 * parts under `name.day` and `name.month`. The popover has a form of its own, which starts with
 * the current parts and passes complete pairs back through `storeValue`. An error or a dirty part
 * marks the box as a whole.
 */
import { ChevronDown16Regular } from "@fluentui/react-icons";
import { useRef } from "react";
import { get, useFormContext, useFormState, useWatch, type FieldError } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { hasDirtyField } from "#core/forms/values.ts";
import { monthNames } from "#core/constants/time.ts";
import { usePopover } from "../modal/Popover.tsx";
import { BoxField } from "./BoxField.tsx";
import { differsAsText, useChangeRule } from "./dirtyState.ts";
import { DayMonthForm, type DayMonth } from "./DayMonthForm.tsx";
import { useFieldMessage, type FieldOptions } from "./useField.ts";

type DaysMonthsPickerProps = FieldOptions & { label?: string; placeholder?: string; disabled?: boolean; className?: string };

/** Field for a recurring day of the year, stored as `day` and `month`. */
export function DaysMonthsPicker(props: DaysMonthsPickerProps) {
  const { name, label, required, markDirty = false, placeholder = "", disabled, className = "" } = props;
  const { t } = useTranslation("core");
  const { setValue, trigger, getFieldState } = useFormContext();
  const [day, month] = useWatch({ name: [`${name}.day`, `${name}.month`] }) as (string | undefined)[];
  const { errors, dirtyFields } = useFormState({ name });
  const { open, close } = usePopover();
  const box = useRef<HTMLDivElement>(null);
  const messageOf = useFieldMessage();
  useChangeRule(`${name}.day`, differsAsText);
  useChangeRule(`${name}.month`, differsAsText);

  const fieldError = get(errors, name) as (FieldError & { day?: FieldError; month?: FieldError }) | undefined;
  // Without a message of its own, the field shows that of the day or the month.
  const error = fieldError?.message ? fieldError : (fieldError?.day ?? fieldError?.month ?? fieldError);
  // A missing month becomes NaN, which matches no name. The box gets its text only if both the day
  // and the month name exist.
  const monthName = monthNames[Number(month) as keyof typeof monthNames];

  function storeValue(value: DayMonth) {
    setValue(`${name}.day`, value.day);
    setValue(`${name}.month`, value.month);
    // `setValue` does not validate here, so an earlier error would otherwise stay after a new
    // choice. The lookup by `name` also finds an error of the day or the month alone, because both
    // are nested under it.
    if (getFieldState(name).error) void trigger(name);
  }
  // Missing parts start at 1, so an empty field opens on 1 January. The parts become text because
  // the popover's form compares months as text.
  const openPicker = () =>
    open({
      node: box,
      anchorOrigin: { vertical: "bottom", horizontal: "left" },
      content: <DayMonthForm day={String(day || 1)} month={String(month || 1)} onChange={storeValue} onClose={close} />,
    });

  return (
    <BoxField
      ref={box}
      label={label}
      required={required}
      placeholder={placeholder}
      disabled={disabled}
      className={`justify-end ${className}`}
      isInvalid={!!error}
      isChanged={markDirty && !error && hasDirtyField(get(dirtyFields, name))}
      message={messageOf(error)}
      icon={<ChevronDown16Regular />}
      onClick={openPicker}
    >
      {day && monthName && `${day} ${t(`core:components.daysMonthsPicker.text.${monthName}`)}`}
    </BoxField>
  );
}
