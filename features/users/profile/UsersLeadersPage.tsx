/*
 * Shows a page with the leaders of one employee, as a table or, on phones, as cards. The employee
 * from the users store names the leaders and their relations, but the positions and departments
 * come from a second request for the records of those people. An effect sends that request once
 * the ids are known, and `rows` then joins both sources. Until the employee is there, the lists of
 * leaders and ids are empty and the page shows the employee's own loading status.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import type { TFunction } from "i18next";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { currentStatuses, user } from "#common/records/user.ts";
import { declareList } from "#core/entity/lists.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";
import type { Employee } from "#core/records/employee.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CardList, type CardListEntry } from "#kit/list/CardList.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { CommonTable } from "#kit/list/CommonTable.tsx";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { useUser } from "../store.ts";
import { useUrlOfPerson } from "../useUrlOfPerson.ts";
import { leadersOf, type Leader } from "./leaders.ts";

/** Leaders of an employee, with their positions and departments. */
const useLeaders = declareList({
  key: "users.leaders",
  path: "/users/common",
  record: user,
  relations: ["position", "department"],
  paged: true,
});
/**
 * A loaded user record plus the relation through which this person leads the employee. The
 * server's record lacks the relation; the page adds it while joining.
 */
type LeaderRow = ReturnType<typeof useLeaders>["list"][number] & Pick<Leader, "relation">;

const texts = "users:pages.leaders";
/**
 * The id alone would not be unique, because a supervisor who also heads the department fills two
 * rows: "immediate/ann" and "department/ann".
 */
const keyOf = ({ id, relation }: LeaderRow) => `${relation}/${id}`;

/** Returns each leader once for each relation, even if one person heads several of the employee's groups. */
function uniqueLeadersOf(item: Employee): Leader[] {
  // Uses the same key format as `keyOf`, so the rows get distinct keys. If ann heads two groups,
  // both entries have the key "groupHead/ann" and one remains. A Map keeps the place of the first
  // entry but the value of the last, so the order of `leadersOf` survives while `unitName` is that
  // of the last group.
  const byKey = new Map(leadersOf(item).map((leader) => [`${leader.relation}/${leader.user.id}`, leader]));
  return [...byKey.values()];
}

/** Returns the columns of the table, and the cards for phones. */
function leadersTable(t: TFunction) {
  const title = (name: string) => t(`${texts}.columnTitle.${name}`);
  const relationText = ({ relation }: LeaderRow) => t(`users:components.leadersInfoBox.supervisor.${relation}`);
  // The relation has no column of its own and stands below the name, just as it comes first among
  // the lines of the card.
  const columns: CommonTableColumn<LeaderRow>[] = [
    {
      title: title("name"),
      type: "text",
      width: { xs: "1fr" },
      noTypography: true,
      content: (row) => (
        <span className="block min-w-0">
          <OverflowText className="leading-4 font-semibold text-ink">{row.name}</OverflowText>
          <OverflowText className="text-xs text-muted">{relationText(row)}</OverflowText>
        </span>
      ),
    },
    { title: title("position"), type: "text", width: { md: "1fr" }, content: ({ position }) => position?.name },
    { title: title("department"), type: "text", width: { lg: "1fr" }, content: ({ department }) => department?.name },
  ];
  // Each line serves as its own React key, which works because the lines begin with different
  // labels. A missing position or department leaves the label with nothing after it.
  const card = (row: LeaderRow): CardListEntry => ({
    name: row.name,
    content: [
      relationText(row),
      `${title("position")}: ${row.position?.name ?? ""}`,
      `${title("department")}: ${row.department?.name ?? ""}`,
    ].map((line) => (
      <OverflowText key={line} className="text-xs">
        {line}
      </OverflowText>
    )),
  });
  return { columns, card };
}

/** Lists the leaders of an employee. Those with several roles are listed once for each. */
export function UsersLeadersPage() {
  const { t } = useTranslation("users");
  const { item, status, load } = useUser();
  // Keyed by the employee's id, which is undefined until the employee is loaded.
  const records = useLeaders({ list: item?.id });
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const canOpenPeople = useCan()("users.information.general.other.read");
  const urlOf = useUrlOfPerson();
  const leaders = item ? uniqueLeadersOf(item) : [];
  // Here a person counts once, whatever the number of relations: ann as supervisor and department
  // head gives two leaders but one id to request.
  const ids = [...new Set(leaders.map(({ user }) => user.id))];

  // The dependency is the joined string because `ids` is a new array on each render and would
  // restart the effect every time. Filters and page size must be set before `load`, so that the
  // request covers exactly these people and a single page has room for them all. With no ids it
  // stops early and sends nothing.
  useEffectOn(() => {
    if (!ids.length) return;
    records.updateFilters({ ids, status: currentStatuses });
    records.changeRowsPerPage(ids.length);
    void records.load();
  }, [ids.join()]);

  // Going through the leaders, not the records, keeps the order of `leadersOf` and repeats a
  // record for each relation. A leader whose record is not in the list, for instance because the
  // status filter excludes it, produces no row.
  const rows = leaders.flatMap(({ relation, user }) =>
    records.list.filter(({ id }) => id === user.id).map((record) => ({ ...record, relation })),
  );
  // the link back of profiles that open from here: to the page from which this one was opened, or else to this one
  const back = useReturnTo({ noUrl: useLocation().pathname, noTitle: t("users:pages.info.goBackButtonTitleLeaders") });
  // Rebuilt when `t` changes, so the titles follow the language while other renders reuse the same
  // columns.
  const { columns, card } = useMemo(() => leadersTable(t), [t]);

  // without leaders, only the employee is loaded
  const listStatus = ids.length ? records.status : status;
  const shared = { list: rows, status: listStatus, onReload: records.load };
  // Loads the employee as well, since the leaders themselves may have changed. If that alters the
  // ids, the effect above requests the new people.
  const reload = () => {
    void load();
    if (ids.length) void records.load();
  };
  return (
    <ListFrame
      title={t(`${texts}.pageTitle`)}
      // Users who cannot open employees' pages come from their own profile.
      subtitle={<GoBackButton to={canOpenPeople ? undefined : "/profile"} text={t(`${texts}.goBackTitle`, { name: item?.name ?? "" })} />}
      count={rows.length}
      records={{ ...records, status: listStatus }}
      isTransparent={isPhone}
      maxWidth="2lg"
      tools={() => (
        <ActionsMenu items={listTools({ list: { load: reload, status }, reload: t(`${texts}.tooltip.reloadList`) })} color="white" />
      )}
    >
      {isPhone ? (
        <CardList {...shared} configurator={card} cardKey={keyOf} />
      ) : (
        <CommonTable {...shared} columns={columns} rowKey={keyOf} url={urlOf} state={{ returnTo: back.to, returnToTitle: back.title }} />
      )}
    </ListFrame>
  );
}
