import { widgetFilters } from "#common/widgetFilters.ts";
import type { WidgetFilterParts } from "#core/feature.ts";
import { toFilterText } from "#features/dashboard/public.ts";
import { noEmployment } from "#features/employments/public.ts";
import { useLanguageNames } from "#features/languages/public.ts";
import { noOffice } from "#features/locations/public.ts";
import { withPersonFilters } from "#kit/person/peopleExtensions.ts";

/** Filters for the widget that counts employees. */
export const filters: WidgetFilterParts = {
  names: widgetFilters.usersCount,
  list: withPersonFilters("users", () => import("../list/UsersFilters.tsx")),
  emptyOptions: { ...noOffice, ...noEmployment },
  valueTypes: {
    departments: "department",
    roles: "role",
    skills: "skill",
    tags: "tag",
    positions: "position",
    levels: "level",
    employments: "employment",
    locations: "location",
    languages: useLanguageNames,
    testPeriod: toFilterText("users:components.filters.testPeriod"),
    status: toFilterText("users:components.filters.type"),
    contactType: toFilterText("core:components.additionalContactSelectField.contactType"),
  },
};
