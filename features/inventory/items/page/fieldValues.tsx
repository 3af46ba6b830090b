import type { ReactNode } from "react";
import { splitPeriod, type InventoryFieldType } from "#common/inventoryFields.ts";
import { localizeDecimals } from "#core/i18n/numbers.ts";
import { DateRangeText } from "#kit/text/DateRangeText.tsx";
import { DateText } from "#kit/text/DateText.tsx";

const shortDate = { day: "numeric", month: "short", year: "numeric" } as const;

function renderPeriod(value: string): ReactNode {
  const [start, end] = splitPeriod(value);
  return start && end && <DateRangeText start={start} end={end} fullFormat={shortDate} shortFormat={shortDate} />;
}

/** Renders the value of a field by its type. `labels` are the selected options, such as a currency, separated by commas. */
export const fieldValueRenderers: Record<InventoryFieldType, (value: string, labels: string) => ReactNode> = {
  TEXT: (value) => value,
  VARIANTS: (_, labels) => labels,
  DATE: (value) => value && <DateText value={value} />,
  PERIOD: renderPeriod,
  PRICE: (value, labels) => value && labels && `${localizeDecimals(value)} ${labels}`,
};
