import { useTranslation } from "react-i18next";
import { idsOf } from "#common/analyticsDetails.ts";
import type { AnalyticsResultItem } from "#common/analyticsResults.ts";
import type { FigureEntry } from "../store.ts";
import { useRecordNames } from "./useRecordNames.ts";

const texts = "analytics:constants.reports.properties";

/**
 * Returns the title of a figure, and its filters in `details`. A single filter is part of the title instead: "Employees with skills
 * [Welding, First aid]".
 */
export function useFigureTitle({ field, details, lost: deletedRecords }: FigureEntry) {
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
    deletedRecords && `(${t(`analytics:components.lost.${deletedRecords}`)})`,
  ];
  return {
    title: titleParts.filter(Boolean).join(" "),
    details: onlyDetail ? [] : detailNames.map((name) => ({ name: t(`analytics:constants.details.${name}`), records: recordNames[name]! })),
  };
}

/** Returns functions that translate the labels and units of a result's items. */
export function useItemTexts() {
  const { t } = useTranslation("analytics");
  const translateItem = ({ translateKey, context, key }: AnalyticsResultItem) =>
    translateKey ? t(`${texts}.${translateKey}`, { context, name: key }) : "";
  return {
    /** Returns an item's label in a chart. */
    chartLabelOf: (item: AnalyticsResultItem) => translateItem(item) || item.key,
    /** Returns an item's label in a list. */
    listLabelOf: (item: AnalyticsResultItem) =>
      item.context ? translateItem(item) : [item.key, translateItem(item)].filter(Boolean).join(" "),
    unitOf: ({ translateValue, translateCount, value }: AnalyticsResultItem) =>
      translateValue ? t(`${texts}.${translateValue}`, { count: translateCount || Number(value) }) : "",
    translateUnit: (name: string, count: number) => t(`${texts}.${name}`, { count }),
  };
}
