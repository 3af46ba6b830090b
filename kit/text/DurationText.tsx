/*
 * Joins the given amounts into one translated text, with each unit's name serving as the end of
 * its translation key.
 */
import { useTranslation } from "react-i18next";
import { roundToHundredths } from "#core/lib/numbers.ts";

type DurationTextProps = {
  hours?: number | null;
  days?: number | null;
  months?: number | null;
  years?: number | null;
  separator?: string;
  /** Allows fractions: "1.5 days". */
  disableFloor?: boolean;
};

/** Duration with its units. */
export function DurationText({ hours, days, months, years, separator = ", ", disableFloor = false }: DurationTextProps) {
  const { t } = useTranslation("core");
  // The order is fixed here, from hours to years. Zero is kept, while null, undefined and NaN are
  // skipped. By default, 1.9 hours count as 1.
  return Object.entries({ hours, days, months, years })
    .filter((part): part is [string, number] => typeof part[1] === "number" && !Number.isNaN(part[1]))
    .map(([unit, amount]) =>
      t(`core:components.dateTime.${unit}`, { count: disableFloor ? roundToHundredths(amount) : Math.floor(amount) }),
    )
    .join(separator);
}
