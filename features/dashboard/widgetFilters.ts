import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { Kind } from "#common/records/index.ts";
import type { LoadFilters } from "#kit/section/filterPanel.tsx";

/** A hook that returns a function to name a selected value. */
export type UseOptionName = () => (value: string) => string;
/** What each filter selects: records of a kind, or options, for which a hook returns the names. */
export type FilterValueTypes = Record<string, Kind | UseOptionName>;

declare module "#core/feature.ts" {
  interface WidgetFilterParts {
    /** Filters of the counted list. */
    list: LoadFilters;
    /** The name of each filter in the list, by its name in the widget. */
    names: Record<string, string>;
    valueTypes: FilterValueTypes;
    /** Translation keys of options such as "without an office", by the option's value. */
    emptyOptions?: Record<Id, string>;
  }
}

/**
 * Returns a hook for options whose texts have a common prefix: "users:components.filters.type". Their keys end with the option's value, or
 * with its name in `names`.
 */
export const toFilterText =
  (texts: string, names: Record<string, string> = {}): UseOptionName =>
  () => {
    const { t } = useTranslation(texts.split(":")[0]);
    return (value) => t(`${texts}.${names[value] ?? value}`);
  };
