/*
 * Offers one status filter for templates, whose "all" option the matches function in store.ts
 * treats like no filter.
 */
import { formOptionFilter, type SectionFilter } from "#kit/section/SectionFilters.tsx";

const SingleField = formOptionFilter({
  of: "templates",
  options: ["archived", "active", "all"],
  texts: "components.form.selectLabel.status",
});

export const filters: SectionFilter = { fields: [{ name: "status", SingleField }] };
