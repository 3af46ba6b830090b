/*
 * Edits the recurrence part of an event form and keeps the values that depend on each other
 * consistent. The values live in the surrounding form: the component watches those that decide
 * which fields appear, and a choice writes a whole group of them back through `update`. Choosing a
 * frequency also resets the metric and end values, and choosing a metric resets the month mode and
 * the weekdays. Separately, an effect moves the selected weekdays when the start falls on another
 * weekday.
 */
import { useEffect, useRef } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { RecurrenceEndType, RecurrenceFrequency, RecurrenceMetric, RecurrenceMonthMode } from "#common/recurrenceKinds.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { SelectModalField } from "#kit/select/SelectModalField.tsx";
import { shiftWithStart, isoTimeOf, type SelectedWeekdays, type Values } from "../form/values.ts";
import { EventsWeekdaysPicker } from "./EventsWeekdaysPicker.tsx";
import { useStartDescription } from "./startDescription.ts";

const texts = "events:components.recurrenceFields";
/** As `onSort`, prevents the dialog from sorting the list. */
const keepOrder = () => {};
/**
 * By default `setValue` neither marks a field as changed nor validates it, so values written from
 * code need both options to behave like input by the user.
 */
const setValueOptions = { shouldDirty: true, shouldValidate: true } as const;
const countInputProps = { inputProps: { min: 1, max: 9999, step: 1 } };

/**
 * `key` is the part of the translation path that belongs to the field. The names in `valuesByName`
 * complete the path of each option's label, and its values are what the form stores.
 */
const optionGroups = {
  recurrenceFrequency: { key: "recurrenceFrequencySingleSelectField", valuesByName: RecurrenceFrequency },
  recurrenceCustomMetric: { key: "recurrenceMetric", valuesByName: RecurrenceMetric },
  recurrenceCustomMonth: { key: "recurrenceRegularityMonth", valuesByName: RecurrenceMonthMode },
  recurrenceEndType: { key: "recurrenceEndType", valuesByName: RecurrenceEndType },
} as const;
/** The names of the frequencies, in the order of the list. */
const frequencies = ["dontRepeat", "daily", "weekly", "monthly", "yearly", "everyWeekday", "custom"] as const;

type OptionFieldProps = { name: keyof typeof optionGroups; onChange: (value: any) => void; placeholders: Record<string, string | number> };

/** Selects an option whose label depends on the event's start date. */
function OptionField({ name, onChange, placeholders }: OptionFieldProps) {
  const { t } = useTranslation("events");
  const { key: fieldKey, valuesByName } = optionGroups[name];
  // Only the frequencies have an explicit order. The other lists follow the order in which their
  // objects declare the names.
  const optionNames = name === "recurrenceFrequency" ? frequencies : Object.keys(valuesByName);
  const list = optionNames.map((option) => ({
    id: valuesByName[option as keyof typeof valuesByName] as string,
    name: t(`${texts}.${fieldKey}.value.${option}`, placeholders),
  }));
  // A stored value that is not in the list gets the text for an unknown option. For the dialog
  // title, i18next takes the first of the two keys that has a translation, so a separate title is
  // optional.
  return (
    <SelectModalField
      fieldName={name}
      required
      markDirty
      allowClear={false}
      disableSortButton
      onSort={keepOrder}
      label={t(`${texts}.${fieldKey}.label`)}
      dialogTitle={t([`${texts}.${fieldKey}.dialogTitle`, `${texts}.${fieldKey}.label`])}
      list={list}
      getSelectedName={(id) => list.find((option) => option.id === id)?.name ?? t(`${texts}.unknown`)}
      onChange={onChange}
    />
  );
}

/** Edits how an event repeats, and until when. `onTouch` is called after each change by the user. */
export function EventsRecurrenceFields({ onTouch }: { onTouch: () => void }) {
  const { t } = useTranslation("events");
  const { setValue, getValues } = useFormContext<Values>();
  // The values arrive in the order of `name`. The cast is by position, so the names, the variables
  // and the tuple type must be changed together; the compiler does not notice if two of them are
  // swapped.
  const [start, timezone, frequency, metric, weekdays, endType] = useWatch<Values, (keyof Values)[]>({
    name: ["start", "timezone", "recurrenceFrequency", "recurrenceCustomMetric", "recurrenceCustomWeekday", "recurrenceEndType"],
  }) as [Values["start"], string, Values["recurrenceFrequency"], Values["recurrenceCustomMetric"], number[], Values["recurrenceEndType"]];
  const { weekday, monthDay, ...startTexts } = useStartDescription(isoTimeOf(start), timezone);

  // When the start moves to another weekday, the selected weekdays move with it. `selected…` is the latest selection by the user, `current…`
  // the state after the latest move.
  const selectedWeekdays = useRef<SelectedWeekdays>({
    selectedDays: [],
    selectedStart: weekday,
    currentDays: [],
    currentStart: { weekday, timezone },
  });
  // While the start is empty there is no weekday to move to, so the effect leaves the selection as
  // it is until a start exists again.
  const hasStart = !!isoTimeOf(start);
  useEffect(() => {
    if (!hasStart) return;
    // Read with `getValues` instead of the watched `weekdays`, so that selecting a day does not
    // run this effect; only a change of the start or the time zone does.
    const days = getValues("recurrenceCustomWeekday");
    selectedWeekdays.current = shiftWithStart(selectedWeekdays.current, days, { weekday, timezone });
    const { currentDays } = selectedWeekdays.current;
    // Writing marks the form as changed, so it happens only if the days differ. Otherwise merely
    // opening an event would count as an edit.
    if (currentDays.join() !== days.join()) setValue("recurrenceCustomWeekday", currentDays, setValueOptions);
  }, [hasStart, weekday, timezone, getValues, setValue]);

  function commitChange(_: unknown, commit: () => void) {
    commit();
    onTouch();
  }
  // Writes a group of values as one change, so `onTouch` is called once however many fields are
  // affected.
  function update(values: Partial<Values>) {
    onTouch();
    for (const [name, value] of Object.entries(values)) setValue(name as keyof Values, value, setValueOptions);
  }
  // Keeps an existing count and otherwise starts with "1". Going from a count of "5" to an end
  // date clears the count, so going back gives "1" again. The date is likewise kept only for the
  // type "DATE".
  const endValues = (type: Values["recurrenceEndType"]): Partial<Values> => ({
    recurrenceEndType: type,
    recurrenceEndCount: type === "AFTER_EVENTS" ? getValues("recurrenceEndCount") || "1" : "",
    ...(type !== "DATE" && { recurrenceEndDate: null }),
  });
  // Fills in a valid default for the selected metric and clears what belongs to the others. Weekly
  // starts with the weekday of the event's start, and an empty metric clears all three values.
  const metricValues = (selected: Values["recurrenceCustomMetric"]): Partial<Values> => ({
    recurrenceCustomMetric: selected,
    recurrenceCustomMonth: selected === "MONTHLY" ? "DAY" : "",
    recurrenceCustomWeekday: selected === "WEEKLY" ? [weekday] : [],
  });
  // "NULL" is the stored text for an event that does not repeat, not a missing value. From there,
  // choosing daily sets the end type to "NEVER". Changing from daily to monthly keeps an end after
  // "5" events, since `endValues` reads the current type and count again.
  const selectFrequency = (selected: Values["recurrenceFrequency"]) =>
    update({
      recurrenceFrequency: selected,
      ...endValues(selected === "NULL" ? "" : getValues("recurrenceEndType") || "NEVER"),
      ...metricValues(selected === "CUSTOM" ? "DAILY" : ""),
      recurrenceCustomInterval: selected === "CUSTOM" ? "1" : "",
    });

  // The count and date fields check only the end type. That suffices because `selectFrequency`
  // empties it when the event stops repeating.
  return (
    <div className="grid items-start gap-x-4 gap-y-5 sm:grid-cols-2">
      <div className="sm:col-span-full">
        <OptionField name="recurrenceFrequency" placeholders={startTexts} onChange={selectFrequency} />
      </div>
      {frequency === "CUSTOM" && (
        <>
          <OptionField name="recurrenceCustomMetric" placeholders={startTexts} onChange={(selected) => update(metricValues(selected))} />
          <InputNumberField
            name="recurrenceCustomInterval"
            required
            markDirty
            label={t(`${texts}.recurrenceInterval.label`)}
            InputProps={countInputProps}
            onChange={commitChange}
          />
          {metric === "MONTHLY" && (
            <div className="sm:col-span-full">
              <OptionField name="recurrenceCustomMonth" placeholders={{ ...startTexts, day: monthDay }} onChange={onTouch} />
            </div>
          )}
          {metric === "WEEKLY" && (
            <div className="sm:col-span-full">
              <EventsWeekdaysPicker days={weekdays} onChange={(days) => update({ recurrenceCustomWeekday: days })} />
            </div>
          )}
        </>
      )}
      {frequency !== "NULL" && (
        <OptionField name="recurrenceEndType" placeholders={startTexts} onChange={(selected) => update(endValues(selected))} />
      )}
      {endType === "AFTER_EVENTS" && (
        <InputNumberField
          name="recurrenceEndCount"
          required
          markDirty
          label={t(`${texts}.recurrenceEndCount.label`)}
          InputProps={countInputProps}
          onChange={commitChange}
        />
      )}
      {endType === "DATE" && (
        <DateField name="recurrenceEndDate" required markDirty label={t(`${texts}.recurrenceEndDate.label`)} onChange={commitChange} />
      )}
    </div>
  );
}
