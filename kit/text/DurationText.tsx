import { useTranslation } from "react-i18next";

type DurationTextProps = {
  hours?: number | null;
  days?: number | null;
  months?: number | null;
  years?: number | null;
  separator?: string;
  /** Shows fractions: "1.5 days". */
  disableFloor?: boolean;
};

/** A duration told by its parts, the smallest first. */
export function DurationText({ hours, days, months, years, separator = ", ", disableFloor = false }: DurationTextProps) {
  const { t, i18n } = useTranslation("core");
  function say(unit: string, count: number) {
    const text = t(`core:components.dateTime.${unit}`, { count });
    // "37,5" where the language writes it so
    return Number.isInteger(count) ? text : text.replace(String(count), count.toLocaleString(i18n.language));
  }
  return Object.entries({ hours, days, months, years })
    .filter((part): part is [string, number] => typeof part[1] === "number" && !Number.isNaN(part[1]))
    .map(([unit, amount]) => say(unit, disableFloor ? amount : Math.floor(amount)))
    .join(separator);
}
