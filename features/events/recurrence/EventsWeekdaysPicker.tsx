/*
 * Shows one toggle button per weekday and keeps no selection of its own. A click builds a new list
 * of indexes, where 0 is Monday and 6 is Sunday, and passes it to `onChange`; the buttons change
 * once the parent passes the new `days` back.
 */
import Button from "@mui/material/Button";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { FieldLabel } from "#kit/form/FieldLabel.tsx";
import { weekdayNames } from "./startDescription.ts";

type EventsWeekdaysPickerProps = { days: number[]; onChange: (days: number[]) => void };

/** Selects weekdays. At least one stays selected. */
export function EventsWeekdaysPicker({ days, onChange }: EventsWeekdaysPickerProps) {
  const { t } = useTranslation("events");
  const label = useId();
  function toggle(day: number) {
    // Without a comparator, `sort` compares numbers as text, which is the right order here as the
    // indexes have one digit: [0, 4] and 2 give [0, 2, 4].
    if (!days.includes(day)) onChange([...days, day].sort());
    else if (days.length > 1) onChange(days.filter((selected) => selected !== day));
  }
  return (
    <div role="group" aria-labelledby={label}>
      <span id={label} className="mb-1 block text-xs text-muted">
        <FieldLabel required>{t("events:components.recurrenceFields.weekdays.label")}</FieldLabel>
      </span>
      <div className="grid grid-cols-7 gap-1">
        {weekdayNames.map((name, day) => {
          const isSelected = days.includes(day);
          return (
            <Button
              key={name}
              variant={isSelected ? "contained" : "outlined"}
              aria-pressed={isSelected}
              aria-label={t(`events:constants.weekdays.${name}`)}
              className="min-w-0 px-0 max-sm:h-10"
              onClick={() => toggle(day)}
            >
              {t(`events:constants.weekdays.${name}`, { context: "short" })}
            </Button>
          );
        })}
      </div>
    </div>
  );
}
