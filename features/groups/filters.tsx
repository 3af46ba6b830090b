import { UsersMultiSelectField } from "#features/users/public.ts";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";

/** Filters groups by their members. */
export const filters: SectionFilter = { fields: [{ name: "userIds", needs: ["users.module.read"], MultiField: UsersMultiSelectField }] };
