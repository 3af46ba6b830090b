import { UsersMultiSelectField } from "#features/users/public.ts";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";

/** Filters posts by author. */
export const filters: SectionFilter = {
  fields: [{ name: "users", needs: ["users.module.read"], MultiField: UsersMultiSelectField }],
};
