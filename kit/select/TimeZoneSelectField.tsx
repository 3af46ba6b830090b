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

/** Calculates the offsets of 400 time zones in small steps while idle, since it takes 100 ms. */
function usePrecalculatedZones() {
  useEffect(() => {
    let timer = 0;
    function calculate() {
      const end = performance.now() + 5;
      nameZones(() => performance.now() < end);
      if (zones.length < ids.length) timer = window.setTimeout(calculate, 20);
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

  /** Saved zones may use an earlier name of the same city. */
  function list() {
    const shown = value && formatTimeZoneName(value);
    return nameZones().map((zone) => (value && zone.name === shown ? { ...zone, id: value } : zone));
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
