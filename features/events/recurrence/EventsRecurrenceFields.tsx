import { useEffect, useRef } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { RecurrenceEndType, RecurrenceFrequency, RecurrenceMetric, RecurrenceMonthMode } from "#common/recurrenceKinds.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { SelectModalField } from "#kit/select/SelectModalField.tsx";
import { shiftWithStart, toTimestamp, type SelectedWeekdays, type Values } from "../form/values.ts";
import { EventsWeekdaysPicker } from "./EventsWeekdaysPicker.tsx";
import { useStartDescription } from "./words.ts";

const texts = "events:components.recurrenceFields";
const keepOrder = () => {};
const changed = { shouldDirty: true, shouldValidate: true } as const;
const fromOne = { inputProps: { min: 1, max: 9999, step: 1 } };

const choices = {
  recurrenceFrequency: { words: "recurrenceFrequencySingleSelectField", from: RecurrenceFrequency },
  recurrenceCustomMetric: { words: "recurrenceMetric", from: RecurrenceMetric },
  recurrenceCustomMonth: { words: "recurrenceRegularityMonth", from: RecurrenceMonthMode },
  recurrenceEndType: { words: "recurrenceEndType", from: RecurrenceEndType },
} as const;
/** The options in order. */
const frequencies = ["dontRepeat", "daily", "weekly", "monthly", "yearly", "everyWeekday", "custom"] as const;

type ChoiceProps = { name: keyof typeof choices; onChange: (value: any) => void; words: Record<string, string | number> };

/** Selects an option whose label depends on the event's start date. */
function Choice({ name, onChange, words }: ChoiceProps) {
  const { t } = useTranslation("events");
  const { words: place, from } = choices[name];
  const options = name === "recurrenceFrequency" ? frequencies : Object.keys(from);
  const list = options.map((key) => ({ id: from[key as keyof typeof from] as string, name: t(`${texts}.${place}.value.${key}`, words) }));
  return (
    <SelectModalField
      fieldName={name}
      required
      markDirty
      allowClear={false}
      disableSortButton
      onSort={keepOrder}
      label={t(`${texts}.${place}.label`)}
      dialogTitle={t([`${texts}.${place}.dialogTitle`, `${texts}.${place}.label`])}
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
  const [start, timezone, frequency, metric, weekdays, endType] = useWatch<Values, (keyof Values)[]>({
    name: ["start", "timezone", "recurrenceFrequency", "recurrenceCustomMetric", "recurrenceCustomWeekday", "recurrenceEndType"],
  }) as [Values["start"], string, Values["recurrenceFrequency"], Values["recurrenceCustomMetric"], number[], Values["recurrenceEndType"]];
  const { weekday, monthDay, ...said } = useStartDescription(toTimestamp(start), timezone);

  const chosen = useRef<SelectedWeekdays>({ days: [], start: weekday, shown: [], at: { weekday, timezone } });
  const isDated = !!toTimestamp(start);
  useEffect(() => {
    if (!isDated) return;
    const days = getValues("recurrenceCustomWeekday");
    chosen.current = shiftWithStart(chosen.current, days, { weekday, timezone });
    const { shown } = chosen.current;
    if (shown.join() !== days.join()) setValue("recurrenceCustomWeekday", shown, changed);
  }, [isDated, weekday, timezone, getValues, setValue]);

  function set(values: Partial<Values>) {
    onTouch();
    for (const [name, value] of Object.entries(values)) setValue(name as keyof Values, value, changed);
  }
  const endWith = (type: Values["recurrenceEndType"]): Partial<Values> => ({
    recurrenceEndType: type,
    recurrenceEndCount: type === "AFTER_EVENTS" ? getValues("recurrenceEndCount") || "1" : "",
    ...(type !== "DATE" && { recurrenceEndDate: null }),
  });
  const repeatBy = (chosen: Values["recurrenceCustomMetric"]): Partial<Values> => ({
    recurrenceCustomMetric: chosen,
    recurrenceCustomMonth: chosen === "MONTHLY" ? "DAY" : "",
    recurrenceCustomWeekday: chosen === "WEEKLY" ? [weekday] : [],
  });
  const choose = (chosen: Values["recurrenceFrequency"]) =>
    set({
      recurrenceFrequency: chosen,
      ...endWith(chosen === "NULL" ? "" : getValues("recurrenceEndType") || "NEVER"),
      ...repeatBy(chosen === "CUSTOM" ? "DAILY" : ""),
      recurrenceCustomInterval: chosen === "CUSTOM" ? "1" : "",
    });

  return (
    <div className="grid items-start gap-x-4 gap-y-5 sm:grid-cols-2">
      <div className="sm:col-span-full">
        <Choice name="recurrenceFrequency" words={said} onChange={choose} />
      </div>
      {frequency === "CUSTOM" && (
        <>
          <Choice name="recurrenceCustomMetric" words={said} onChange={(chosen) => set(repeatBy(chosen))} />
          <InputNumberField
            name="recurrenceCustomInterval"
            required
            markDirty
            label={t(`${texts}.recurrenceInterval.label`)}
            InputProps={fromOne}
            onChange={(_, commit) => {
              commit();
              onTouch();
            }}
          />
          {metric === "MONTHLY" && (
            <div className="sm:col-span-full">
              <Choice name="recurrenceCustomMonth" words={{ ...said, day: monthDay }} onChange={onTouch} />
            </div>
          )}
          {metric === "WEEKLY" && (
            <div className="sm:col-span-full">
              <EventsWeekdaysPicker days={weekdays} onChange={(days) => set({ recurrenceCustomWeekday: days })} />
            </div>
          )}
        </>
      )}
      {frequency !== "NULL" && <Choice name="recurrenceEndType" words={said} onChange={(chosen) => set(endWith(chosen))} />}
      {endType === "AFTER_EVENTS" && (
        <InputNumberField
          name="recurrenceEndCount"
          required
          markDirty
          label={t(`${texts}.recurrenceEndCount.label`)}
          InputProps={fromOne}
          onChange={(_, commit) => {
            commit();
            onTouch();
          }}
        />
      )}
      {endType === "DATE" && (
        <DateField
          name="recurrenceEndDate"
          required
          markDirty
          label={t(`${texts}.recurrenceEndDate.label`)}
          onChange={(_, commit) => {
            commit();
            onTouch();
          }}
        />
      )}
    </div>
  );
}
