import { widgetFilters } from "#common/widgetFilters.ts";
import type { WidgetFilterParts } from "#core/feature.ts";
import { toFilterText } from "#features/dashboard/public.ts";
import { noEmployment } from "#features/employments/public.ts";
import { useLanguageNames } from "#features/languages/public.ts";
import { noOffice } from "#features/locations/public.ts";
import { withPersonFilters } from "#kit/person/peopleExtensions.ts";

/** Filters for widgets that count candidates. */
export const filters: WidgetFilterParts = {
  names: widgetFilters.candidatesCount,
  list: withPersonFilters("candidates", () => import("../list/CandidatesFilters.tsx")),
  emptyOptions: { ...noOffice, ...noEmployment },
  valueTypes: {
    vacancies: "vacancy",
    recruiters: "user",
    platforms: "platform",
    steps: "step",
    reachedSteps: "step",
    locations: "location",
    tags: "tag",
    skills: "skill",
    employments: "employment",
    languages: useLanguageNames,
    candidatesStatus: toFilterText("candidates:components.filters.type"),
    contactType: toFilterText("core:components.additionalContactSelectField.contactType"),
  },
};
