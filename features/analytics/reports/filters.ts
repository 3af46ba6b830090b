import { analyticsReportStatuses } from "#common/records/analyticReport.ts";
import { optionFilter } from "#kit/section/optionFilter.tsx";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";
import { SchemasMultiSelectField } from "../fields/pickers.ts";

/** Filters for the list of reports. */
export const filters: SectionFilter = {
  fields: [
    { name: "schemas", MultiField: SchemasMultiSelectField },
    { name: "status", SingleField: optionFilter(analyticsReportStatuses, "analytics.reports:components.filters.status") },
  ],
};
