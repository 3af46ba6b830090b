import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { Kind } from "#common/records/index.ts";
import type { LoadFilters } from "#kit/section/filterPanel.tsx";

/** A hook that gives the words for a chosen value. */
type UseWords = () => (value: string) => string;

declare module "#core/feature.ts" {
  interface WidgetFilterParts {
    /** The filters of the list that is counted. */
    list: LoadFilters;
    /** Those that the widget has, by its own words for them. */
    names: Record<string, string>;
    /** What the values of each stand for: records of a kind, or words. */
    values: Record<string, Kind | UseWords>;
    /** What is chosen for records that have none of a kind, and the text that says so. */
    nothing?: Record<Id, string>;
  }
}

/** Values whose words stand below one key: "users:components.filters.type". Some go by another name there. */
export const toFilterText =
  (texts: string, names: Record<string, string> = {}): UseWords =>
  () => {
    const { t } = useTranslation(texts.split(":")[0]);
    return (value) => t(`${texts}.${names[value] ?? value}`);
  };
