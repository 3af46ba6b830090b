import { CalendarPersonRegular, ContactCardRegular, FoodCakeRegular, GridRegular, MoneyRegular } from "@fluentui/react-icons";
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useCallback, useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Permission } from "#common/permissions/index.ts";
import type { IconComponent } from "#core/feature.ts";
import { isTrueString } from "#core/forms/values.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { lazyNamed } from "#core/lazy.ts";
import type { Employee } from "#core/records/employee.ts";
import { useCan } from "#core/session/useAuth.ts";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { ListPage } from "#kit/list/ListPage.tsx";
import { ViewSwitcher } from "#kit/list/ViewSwitcher.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useUserCommands } from "../actions/useUserCommands.tsx";
import { useNameSortField, useUsersSettings } from "../names.ts";
import { useUsersList } from "../store.ts";
import { useMayRead } from "../useMayRead.ts";
import { nameFormatSortFields, type UsersListView } from "../vocabulary.ts";
import { cardOf } from "./cards.tsx";
import { columnsOf } from "./columns.tsx";
import { usePeopleTools } from "./usePeopleTools.tsx";
import { useUsersView } from "./view.ts";

const UsersFilters = lazyNamed(() => import("./UsersFilters.tsx"), "UsersFilters");

const views: { value: UsersListView; icon: IconComponent; needs: Permission }[] = [
  { value: "main", icon: GridRegular, needs: "users.information.general.other.read" },
  { value: "payroll", icon: MoneyRegular, needs: "users.information.salary.other.read" },
  { value: "birthdays", icon: FoodCakeRegular, needs: "users.information.general.other.read" },
  { value: "hireDate", icon: CalendarPersonRegular, needs: "users.information.job.other.read" },
  { value: "contacts", icon: ContactCardRegular, needs: "users.information.general.other.read" },
];
const nameFields = Object.values(nameFormatSortFields);
const text = "users:pages.list";

/** The people of the company. */
export function UsersListPage() {
  const { t } = useTranslation("users");
  const can = useCan();
  const mayRead = useMayRead("");
  const { timezone } = useTimezone();
  const records = useUsersList();
  const { view, choose } = useUsersView();
  const nameField = useNameSortField();
  const { tagsEnabled } = useUsersSettings().item;
  const commandsOf = useUserCommands("list");
  const tools = usePeopleTools(records);

  // cards lead on for everybody: the profile's address has a guard of its own
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const opensProfiles = can("users.information.general.other.read");
  const job = can("users.information.job.other.read");
  const tags = opensProfiles && isTrueString(tagsEnabled);
  const role = mayRead("roleId");

  const menu = useCallback((item: Employee) => <ActionsMenu id={item.id} items={commandsOf(item)} />, [commandsOf]);
  const { columns, card } = useMemo(() => {
    const seen = { tags, job, role };
    const titled = columnsOf(view, seen).map((column) => ({ ...column, title: t(`${text}.columnTitle.${column.title}`) }));
    const last: CommonTableColumn<Employee> = { type: "action", width: "40px", noPadding: true, content: menu };
    return { columns: [...titled, last], card: cardOf(view, seen, menu) };
  }, [view, tags, job, role, menu, t]);
  const offered = views.filter(({ needs }) => can(needs));

  return (
    <ListPage
      title={t(`${text}.pageTitle.users`)}
      records={records}
      searchPlaceholder={t(`${text}.inputPlaceholder.search`)}
      columns={columns}
      card={card}
      active={nameFields.includes(records.orderBy) ? "name" : records.orderBy}
      onSort={(field) => records.updateOrder({ field: field === "name" ? nameField : field })}
      url={opensProfiles || isPhone ? profileOf : undefined}
      timezone={timezone}
      filter={{ title: t(`${text}.sidePanelTitle.filter`), panel: <UsersFilters /> }}
      tools={(toggleFilter) => (
        <>
          {offered.length > 0 && (
            <ViewSwitcher
              list={offered}
              currentView={view}
              handleChangeView={(next) => choose(next as UsersListView)}
              tooltip={t(`${text}.tooltip.viewSelection`)}
            />
          )}
          <ActionsMenu color="white" items={tools(opensProfiles ? toggleFilter : undefined)} />
        </>
      )}
    />
  );
}

const profileOf = ({ id }: Employee) => `/users/${id}`;
