/*
 * Describes the filters of a dashboard widget: which form edits them and how a chosen value
 * becomes readable text. A value type is either the name of a kind of record or a hook or function
 * that supplies the text.
 */
import { widgetFilters } from "#common/widgetFilters.ts";
import type { WidgetFilterParts } from "#core/feature.ts";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import { toFilterText } from "#features/dashboard/public.ts";
import { noOffice } from "#features/locations/public.ts";
import { useVacancyStatusText } from "../pickers.tsx";

/**
 * Returns the lookup function itself, so the names are looked up later, value by value.
 */
const useCountryName = () => useCountryNames().get;

/** Filters for the widget that counts vacancies. */
export const filters: WidgetFilterParts = {
  names: widgetFilters.vacanciesCount,
  // The dynamic import loads the form when it is first requested, not together with this module.
  list: () => import("../list/VacanciesFilters.tsx"),
  emptyOptions: noOffice,
  valueTypes: {
    departments: "department",
    platforms: "platform",
    steps: "step",
    locations: "location",
    employments: "employment",
    country: useCountryName,
    vacanciesStatus: useVacancyStatusText,
    publicationStatus: toFilterText("vacancies:components.filters.type", { true: "published", false: "notPublished" }),
  },
};
