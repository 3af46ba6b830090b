import type { ReactNode } from "react";
import { splitPeriod, type InventoryFieldType } from "#common/inventoryFields.ts";
import { writeDecimals } from "#core/i18n/numbers.ts";
import { DateRangeText } from "#kit/text/DateRangeText.tsx";
import { DateText } from "#kit/text/DateText.tsx";

const shortDate = { day: "numeric", month: "short", year: "numeric" } as const;

function Period(value: string): ReactNode {
  const [start, end] = splitPeriod(value);
  return start && end && <DateRangeText start={start} end={end} fullFormat={shortDate} shortFormat={shortDate} />;
}

/** Renders values by field type; `chosen` contains the labels of the selected options. Returns null if there is nothing to show. */
export const fieldValueTexts: Record<InventoryFieldType, (value: string, chosen: string) => ReactNode> = {
  TEXT: (value) => value,
  VARIANTS: (_, chosen) => chosen,
  DATE: (value) => value && <DateText value={value} />,
  PERIOD: Period,
  PRICE: (value, chosen) => value && chosen && `${writeDecimals(value)} ${chosen}`,
};
