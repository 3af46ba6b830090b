import { widgetFilters } from "#common/widgetFilters.ts";
import type { WidgetFilterParts } from "#core/feature.ts";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import { toFilterText } from "#features/dashboard/public.ts";
import { noOffice } from "#features/locations/public.ts";
import { useVacancyStatusText } from "../pickers.tsx";

const useCountryWords = () => useCountryNames().get;

/** What a number of vacancies can be narrowed by. */
export const filters: WidgetFilterParts = {
  names: widgetFilters.vacanciesCount,
  list: () => import("../list/VacanciesFilters.tsx"),
  nothing: noOffice,
  values: {
    departments: "department",
    platforms: "platform",
    steps: "step",
    locations: "location",
    employments: "employment",
    country: useCountryWords,
    vacanciesStatus: useVacancyStatusText,
    publicationStatus: toFilterText("vacancies:components.filters.type", { true: "published", false: "notPublished" }),
  },
};
