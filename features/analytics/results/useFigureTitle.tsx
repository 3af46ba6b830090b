import { useTranslation } from "react-i18next";
import { idsOf } from "#common/analyticsDetails.ts";
import type { AnalyticsResultItem } from "#common/analyticsResults.ts";
import type { FigureEntry } from "../store.ts";
import { useRecordNames } from "./useRecordNames.ts";

const texts = "analytics:constants.reports.properties";

/**
 * Returns the title of a result, and the records to which it is limited. If all are of one kind, they are part of the title: "Employees
 * with skills [Welding, First aid]". Otherwise `details` lists them.
 */
export function useFigureTitle({ field, details, lost }: FigureEntry) {
  const { t } = useTranslation("analytics");
  const recordNames = useRecordNames(details);
  const detailNames = Object.keys(details ?? {});
  const [onlyDetail] = detailNames.length === 1 ? detailNames : [];
  const count = Object.values(details ?? {}).flatMap(idsOf).length;
  const property = t(`${texts}.${field?.property}`, { count });
  const recordsText = onlyDetail ? recordNames[onlyDetail]!.join(", ") : "";
  const titleParts = [
    property,
    recordsText && count > 1 ? `[${recordsText}]` : recordsText,
    lost && `(${t(`analytics:components.lost.${lost}`)})`,
  ];
  return {
    title: titleParts.filter(Boolean).join(" "),
    details: onlyDetail ? [] : detailNames.map((name) => ({ name: t(`analytics:constants.details.${name}`), records: recordNames[name]! })),
  };
}

/** Returns functions that name the items of a result. */
export function useItemTexts() {
  const { t } = useTranslation("analytics");
  const translateItem = ({ translateKey, context, key }: AnalyticsResultItem) =>
    translateKey ? t(`${texts}.${translateKey}`, { context, name: key }) : "";
  return {
    /** Returns the label of a slice or a bar. */
    nameOf: (item: AnalyticsResultItem) => translateItem(item) || item.key,
    /** Returns the label of a line in a list. */
    labelOf: (item: AnalyticsResultItem) =>
      item.context ? translateItem(item) : [item.key, translateItem(item)].filter(Boolean).join(" "),
    unitOf: ({ translateValue, translateCount, value }: AnalyticsResultItem) =>
      translateValue ? t(`${texts}.${translateValue}`, { count: translateCount || Number(value) }) : "",
    unit: (name: string, count: number) => t(`${texts}.${name}`, { count }),
  };
}
