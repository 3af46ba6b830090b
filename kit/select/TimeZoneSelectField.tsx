import { useEffect } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { formatTimeZoneName } from "#core/dates/zones.ts";
import type { SelectFieldOptions } from "./fieldOptions.ts";
import { SelectModalField } from "./SelectModalField.tsx";

const texts = "core:components.timeZoneSelectField";
const zones: { id: string; name: string }[] = [];
const ids = Intl.supportedValuesOf("timeZone");

/** Formats the names of time zones until the time limit is reached. */
function nameZones(hasTime = () => true) {
  while (zones.length < ids.length && hasTime()) {
    const id = ids[zones.length]!;
    zones.push({ id, name: formatTimeZoneName(id) });
  }
  return zones;
}

/** In milliseconds. */
const [stepDuration, pauseBetweenSteps] = [5, 20];

/** Formats the names of all time zones in small steps, since it takes 100 ms for 400 zones. */
function usePrecalculatedZones() {
  useEffect(() => {
    let timer = 0;
    function calculate() {
      const end = performance.now() + stepDuration;
      nameZones(() => performance.now() < end);
      if (zones.length < ids.length) timer = window.setTimeout(calculate, pauseBetweenSteps);
    }
    calculate();
    return () => clearTimeout(timer);
  }, []);
}

type TimeZoneSelectFieldProps = SelectFieldOptions & { name?: string };

export function TimeZoneSelectField({ name = "timezone", ...props }: TimeZoneSelectFieldProps) {
  const { t } = useTranslation("core");
  const value: string | undefined = useWatch({ name });
  usePrecalculatedZones();

  /** The saved id may be an earlier one of the same zone, such as "Europe/Kiev". The zone's entry then has that id, to appear as selected. */
  function list() {
    const selectedName = value && formatTimeZoneName(value);
    return nameZones().map((zone) => (value && zone.name === selectedName ? { ...zone, id: value } : zone));
  }
  return (
    <SelectModalField
      placeholder={t(`${texts}.placeholder`)}
      dialogTitle={t(`${texts}.dialogTitle`)}
      {...props}
      fieldName={name}
      label={props.label ?? t(`${texts}.label`)}
      list={list}
      getSelectedName={formatTimeZoneName}
    />
  );
}
