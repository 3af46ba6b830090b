import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { CardList, type CardListEntry } from "#kit/list/CardList.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { CommonTable, type CommonTableProps } from "#kit/list/CommonTable.tsx";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";

/** Section of the person, and the page's name in its translations: "surveys" for "users:pages.surveys.pageTitle". */
export type PersonPageNames = { of: "users" | "candidates"; page: string };

export type PagePerson = { item: { id: Id; name: string } | null; status: RequestStatus; load: () => unknown };

export type PersonListPageProps<T> = PersonPageNames & {
  person: PagePerson;
  list: T[];
  /** Columns with translation keys as titles. They should be constant or memoized. */
  columns: (Omit<CommonTableColumn<T>, "title"> & { title: string })[];
  card: (record: T) => CardListEntry;
  url?: (record: T) => string | undefined;
  /** Translation key of the link back to this list on the pages that the rows open. */
  backTitle?: string;
  /** The user's sorting of the table. */
  sorting?: Pick<CommonTableProps<T>, "active" | "direction" | "onSort">;
};

/** Lists all records of one type that belong to a person. */
export function PersonListPage<T extends { id: Id }>(props: PersonListPageProps<T>) {
  const { of, page, person, list, columns, card, url, backTitle = `${of}:pages.info.goBackButtonTitle`, sorting } = props;
  const { t } = useTranslation(of);
  const { timezone } = useTimezone();
  const { pathname } = useLocation();
  // the pages that the rows open link back to the page before this list, or else to the list
  const returnFromRow = useReturnTo({ noUrl: pathname, noTitle: t(backTitle) });
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const { item, status, load } = person;
  const texts = `${of}:pages.${page}`;
  const titledColumns = useMemo(
    () => columns.map((column) => ({ ...column, title: column.title && t(`${texts}.columnTitle.${column.title}`) })),
    [columns, t, texts],
  );
  const shared = { list, status, url, state: { returnTo: returnFromRow.to, returnToTitle: returnFromRow.title }, onReload: load };
  return (
    <ListFrame
      title={t(`${texts}.pageTitle`)}
      subtitle={<GoBackButton text={t(`${texts}.goBackTitle`, { name: item?.name ?? "" })} />}
      count={list.length}
      records={{ status }}
      isTransparent={isPhone}
      maxWidth="2lg"
      tools={() => <ActionsMenu items={listTools({ list: { load, status }, reload: t(`${texts}.tooltip.reloadList`) })} color="white" />}
    >
      {isPhone ? (
        <CardList {...shared} configurator={card} />
      ) : (
        <CommonTable {...shared} {...sorting} columns={titledColumns} timezone={timezone} />
      )}
    </ListFrame>
  );
}
