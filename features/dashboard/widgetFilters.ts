import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { Kind } from "#common/records/index.ts";
import type { LoadFilters } from "#kit/section/filterPanel.tsx";

/** A hook that returns a function to name a selected value. */
type UseWords = () => (value: string) => string;

declare module "#core/feature.ts" {
  interface WidgetFilterParts {
    /** Filters of the counted list. */
    list: LoadFilters;
    /** The widget's names for them. */
    names: Record<string, string>;
    /** The values of each filter: records of a kind, or named options. */
    values: Record<string, Kind | UseWords>;
    /** The value that selects records without any, with its text. */
    nothing?: Record<Id, string>;
  }
}

/** Returns a hook for options whose texts have a common prefix: "users:components.filters.type". Some have other names there. */
export const toFilterText =
  (texts: string, names: Record<string, string> = {}): UseWords =>
  () => {
    const { t } = useTranslation(texts.split(":")[0]);
    return (value) => t(`${texts}.${names[value] ?? value}`);
  };
