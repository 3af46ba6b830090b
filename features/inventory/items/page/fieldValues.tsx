import type { ReactNode } from "react";
import { splitPeriod, type InventoryFieldType } from "#common/inventoryFields.ts";
import { localizeDecimals } from "#core/i18n/numbers.ts";
import { DateRangeText } from "#kit/text/DateRangeText.tsx";
import { DateText } from "#kit/text/DateText.tsx";

const shortDate = { day: "numeric", month: "short", year: "numeric" } as const;

function Period(value: string): ReactNode {
  const [start, end] = splitPeriod(value);
  return start && end && <DateRangeText start={start} end={end} fullFormat={shortDate} shortFormat={shortDate} />;
}

/** Render values by field type; `labels` contains the selected options, separated by commas. */
export const fieldValueRenderers: Record<InventoryFieldType, (value: string, labels: string) => ReactNode> = {
  TEXT: (value) => value,
  VARIANTS: (_, labels) => labels,
  DATE: (value) => value && <DateText value={value} />,
  PERIOD: Period,
  PRICE: (value, labels) => value && labels && `${localizeDecimals(value)} ${labels}`,
};
