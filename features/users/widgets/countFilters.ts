import { widgetFilters } from "#common/widgetFilters.ts";
import type { WidgetFilterParts } from "#core/feature.ts";
import { inWords } from "#features/dashboard/public.ts";
import { noEmployment } from "#features/employments/public.ts";
import { useSpokenNames } from "#features/languages/public.ts";
import { noOffice } from "#features/locations/public.ts";
import { withPersonFilters } from "#kit/person/peopleParts.ts";

/** What a number of employees can be narrowed by. */
export const filters: WidgetFilterParts = {
  names: widgetFilters.usersCount,
  list: withPersonFilters("users", () => import("../list/UsersFilters.tsx")),
  nothing: { ...noOffice, ...noEmployment },
  values: {
    departments: "department",
    roles: "role",
    skills: "skill",
    tags: "tag",
    positions: "position",
    levels: "level",
    employments: "employment",
    locations: "location",
    languages: useSpokenNames,
    testPeriod: inWords("users:components.filters.testPeriod"),
    status: inWords("users:components.filters.type"),
    contactType: inWords("core:components.additionalContactSelectField.contactType"),
  },
};
