import { useTranslation } from "react-i18next";
import { widgetFilters } from "#common/widgetFilters.ts";
import type { WidgetFilterParts } from "#core/feature.ts";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import { inWords } from "#features/dashboard/public.ts";

const useCountryWords = () => useCountryNames().get;

function useStatusWords() {
  const { t } = useTranslation("vacancies");
  return (status: string) => t(status === "all" ? "vacancies:components.filters.type.all" : `vacancies:constants.status.${status}`);
}

/** What a number of vacancies can be narrowed by. */
export const filters: WidgetFilterParts = {
  names: widgetFilters.vacanciesCount,
  list: () => import("../list/VacanciesFilters.tsx"),
  values: {
    departments: "department",
    platforms: "platform",
    steps: "step",
    locations: "location",
    employments: "employment",
    country: useCountryWords,
    vacanciesStatus: useStatusWords,
    publicationStatus: inWords("vacancies:components.filters.type", { true: "published", false: "notPublished" }),
  },
};
