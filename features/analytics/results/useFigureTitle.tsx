import { useTranslation } from "react-i18next";
import { idsOf } from "#common/analyticsDetails.ts";
import type { AnalyticsResultItem } from "#common/analyticsResults.ts";
import type { FigureEntry } from "../store.ts";
import { useRecordNames } from "./useRecordNames.ts";

const texts = "analytics:constants.reports.properties";

/** Returns the title of a result, and the records to which it is limited. */
export function useFigureTitle({ field, details, lost }: FigureEntry) {
  const { t } = useTranslation("analytics");
  const recordNames = useRecordNames(details);
  const names = Object.keys(details ?? {});
  const count = Object.values(details ?? {}).flatMap(idsOf).length;
  const property = t(`${texts}.${field?.property}`, { count });
  const singleDetail = names.length === 1 ? recordNames[0]!.join(", ") : "";
  return {
    title: [property, singleDetail && count > 1 ? `[${singleDetail}]` : singleDetail, lost && `(${t(`analytics:components.lost.${lost}`)})`]
      .filter(Boolean)
      .join(" "),
    /** A single name is part of the title; several are listed separately. */
    details:
      names.length > 1
        ? names.map((name, index) => ({ name: t(`analytics:constants.details.${name}`), records: recordNames[index]! }))
        : [],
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
