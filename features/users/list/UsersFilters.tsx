/*
 * Describes the filters of the employee list as data: each entry pairs a filter name with the
 * component that shows it and, where required, with the permissions in `needs` or the record
 * properties in `properties`. Entries with a `MultiField` take several values and those with a
 * `SingleField` take one. Most fields come from the public modules of other features, while status
 * and test period use the choice filters next to this code. The list page imports the module
 * dynamically, so these features' fields are not needed for the page's first load.
 */
import { useTranslation } from "react-i18next";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { EmploymentsFilter } from "#features/employments/public.ts";
import { LevelsMultiSelectField } from "#features/levels/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { RolesMultiSelectField } from "#features/roles/public.ts";
import { AdditionalContactMultiSelectField } from "#kit/person/AdditionalContactMultiSelectField.tsx";
import type { SectionFilter, MultiFilterProps } from "#kit/section/SectionFilters.tsx";
import { useCanReadOthers } from "../useCanRead.ts";
import { UsersStatusFilter, UsersTestPeriodFilter } from "./choiceFilters.tsx";

/**
 * Wraps the shared contact field because a label from the translations needs a hook, which the
 * plain `filters` object cannot call.
 */
function ContactFilter(props: MultiFilterProps) {
  const { t } = useTranslation("users");
  // The label stands after the spread, so it wins over a label in `props`.
  return <AdditionalContactMultiSelectField {...props} label={t("users:components.filters.dropdownLabel.contactType")} />;
}

/** Filters for the list of employees; other features can add their own. */
export const filters: SectionFilter = {
  useCanRead: useCanReadOthers,
  fields: [
    { name: "departmentIds", needs: ["departments.module.read"], MultiField: DepartmentsMultiSelectField },
    { name: "roleIds", needs: ["roles.module.read"], properties: "roleId", MultiField: RolesMultiSelectField },
    { name: "positionIds", needs: ["positions.module.read"], MultiField: PositionsMultiSelectField },
    { name: "levelIds", needs: ["levels.module.read"], properties: "levelId", MultiField: LevelsMultiSelectField },
    { name: "employmentIds", needs: ["employments.module.read"], properties: "employmentId", MultiField: EmploymentsFilter },
    { name: "contactType", properties: "contacts", MultiField: ContactFilter },
    { name: "status", SingleField: (props) => <UsersStatusFilter {...props} isClearable /> },
    { name: "testPeriod", properties: "testPeriod", SingleField: (props) => <UsersTestPeriodFilter {...props} isClearable /> },
    {
      name: "locationIds",
      needs: ["locations.module.self.read", "users.location.other.read"],
      // unlike in the other filters, the offices that are already selected count towards `max`
      MultiField: (props) => <LocationsMultiSelectField {...props} maxWithSelected={false} />,
    },
  ],
};
