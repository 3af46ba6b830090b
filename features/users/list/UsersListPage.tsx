/*
 * Shows the list of employees in one of several views. The selected view determines both the table
 * columns and the phone cards, while permissions decide which views are offered, whether names
 * link to profiles and whether the filter can be opened. The page itself only gathers these parts
 * from hooks and passes them to `PeopleListPage`, which does the display.
 */
import { CalendarPersonRegular, ContactCardRegular, FoodCakeRegular, GridRegular, MoneyRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import type { Permission } from "#common/permissions/index.ts";
import type { IconComponent } from "#core/feature.ts";
import { isTrueString } from "#core/forms/values.ts";
import type { Employee } from "#core/records/employee.ts";
import { useCan } from "#core/session/useAuth.ts";
import { withPersonFilters } from "#kit/person/peopleExtensions.ts";
import { PeopleListPage } from "#kit/person/PeopleListPage.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { useUserCommands } from "../actions/useUserCommands.tsx";
import { useNameSortField, useUsersSettings } from "../usersSettings.ts";
import { users, useUsersList } from "../store.ts";
import type { UsersListView } from "../vocabulary.ts";
import { cardOf } from "./cards.tsx";
import { columnsOf } from "./columns.tsx";
import { usePeopleTools } from "./usePeopleTools.tsx";
import { useUsersView } from "./view.ts";

/**
 * Created once for the module, not on each render, so the panel keeps the same identity. The
 * filters are imported on demand.
 */
const filters = filterPanel(
  users,
  withPersonFilters("users", () => import("./UsersFilters.tsx")),
);

/**
 * The order here is the order in which the views are offered. A view whose permission is missing
 * is left out of the choice.
 */
const views: { value: UsersListView; icon: IconComponent; permission: Permission }[] = [
  { value: "main", icon: GridRegular, permission: "users.information.general.other.read" },
  { value: "payroll", icon: MoneyRegular, permission: "users.information.salary.other.read" },
  { value: "birthdays", icon: FoodCakeRegular, permission: "users.information.general.other.read" },
  { value: "hireDate", icon: CalendarPersonRegular, permission: "users.information.job.other.read" },
  { value: "contacts", icon: ContactCardRegular, permission: "users.information.general.other.read" },
];
const profileOf = ({ id }: Employee) => `/users/${id}`;

export function UsersListPage() {
  const can = useCan();
  const records = useUsersList();
  const { view, selectView } = useUsersView();
  const nameField = useNameSortField();
  const { tagsEnabled } = useUsersSettings();
  const commandsOf = useUserCommands("list");
  const tools = usePeopleTools(records);

  // Without this permission the page gives no profile links, no tags and no button function for
  // the filter.
  const canOpenProfiles = can("users.information.general.other.read");
  const canReadJob = can("users.information.job.other.read");
  // Tags need both the permission and the company setting, which is held as text and therefore has
  // to be converted.
  const showTags = canOpenProfiles && isTrueString(tagsEnabled);
  // Columns and card are rebuilt only when the view or a flag changes, so other renders pass the
  // same references to the list.
  const columns = useMemo(() => columnsOf(view, showTags), [view, showTags]);
  const card = useMemo(() => cardOf(view, canReadJob), [view, canReadJob]);

  return (
    <PeopleListPage
      of={users}
      {...{ records, columns, card, commandsOf, view, nameField }}
      views={views.filter(({ permission }) => can(permission))}
      onView={selectView}
      url={canOpenProfiles ? profileOf : undefined}
      filters={filters}
      tools={(toggleFilter) => tools(canOpenProfiles ? toggleFilter : undefined)}
    />
  );
}
