import { UsersMultiSelectField } from "#features/users/public.ts";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";

/** Groups in which one of these employees is. */
export const filters: SectionFilter = { fields: [{ name: "userIds", needs: ["users.module.read"], Several: UsersMultiSelectField }] };
