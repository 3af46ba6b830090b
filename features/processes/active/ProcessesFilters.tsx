/*
 * Declares the filter fields for the list of assigned processes. Each entry joins the name of a
 * filter with the permissions it needs and the component that edits it: `MultiField` for several
 * values, `SingleField` for one. The small wrapper components fix options that the panel does not
 * pass. They spread the received props first, so their own values win.
 */
import { useTranslation } from "react-i18next";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import type { FilterProps, SectionFilter, MultiFilterProps } from "#kit/section/SectionFilters.tsx";
import { ProcessesMultiSelectField } from "../pickers.tsx";

const texts = "processes:components.filters";

// Both filters offer all current employees. `orWithProcesses` adds the former ones who still have processes, or are responsible for steps.
const withProcesses = { status: "all", orWithProcesses: "own" };
/**
 * Like the object above, it is created once, so the select field receives the same reference in
 * each render.
 */
const withResponsibility = { status: "all", orWithProcesses: "responsible" };

/**
 * Keeps the label that the panel or the field provides, unlike `ResponsibleFilter`, which also
 * picks from the users and sets a label to tell the two apart.
 */
const EmployeesFilter = (props: MultiFilterProps) => <UsersMultiSelectField {...props} filters={withProcesses} />;

function ResponsibleFilter(props: MultiFilterProps) {
  const { t } = useTranslation("processes");
  return <UsersMultiSelectField {...props} filters={withResponsibility} label={t(`${texts}.responsibleUsers.label`)} />;
}

/**
 * Maps the value of the filter to the last part of its translation key: "started" is shown with
 * the text of `statusType.active`. The order here is also the order of the options.
 */
const statusTexts = { started: "active", finished: "completed" };

/**
 * Offers no option for "all"; clearing the field takes that role, so `isClearable` is needed to
 * get back to the unfiltered list.
 */
function StatusFilter(props: FilterProps) {
  const { t } = useTranslation("processes");
  return (
    <InputSelectField
      {...props}
      isClearable
      label={t(`${texts}.dropdownLabel.status`)}
      placeholder={t(`${texts}.dropdownPlaceholder.status`)}
      options={Object.entries(statusTexts).map(([value, text]) => ({ value, label: t(`${texts}.statusType.${text}`) }))}
    />
  );
}

/** Filters of the list of assigned processes. */
export const filters: SectionFilter = {
  fields: [
    { name: "processIds", needs: ["processes.module.read"], MultiField: ProcessesMultiSelectField },
    { name: "userIds", needs: ["users.module.read"], MultiField: EmployeesFilter },
    { name: "responsibleUsersIds", needs: ["users.module.read"], MultiField: ResponsibleFilter },
    { name: "processStatus", needs: ["processes.module.read"], SingleField: StatusFilter },
    { name: "departmentIds", needs: ["departments.module.read"], MultiField: DepartmentsMultiSelectField },
    { name: "positionIds", needs: ["positions.module.read"], MultiField: PositionsMultiSelectField },
    {
      name: "locationIds",
      needs: ["locations.module.self.read", "users.location.other.read"],
      // unlike in the other filters, already selected offices count towards the maximum
      MultiField: (props) => <LocationsMultiSelectField {...props} maxWithSelected={false} />,
    },
  ],
};
