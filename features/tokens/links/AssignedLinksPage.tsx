/*
 * Shows the assigned links of one survey or test as a table, or as cards where the list chooses
 * them. The record supplies the name and the reusable link, while `useAssignedLinks` supplies the
 * rows. The `of` object selects texts, URL and permissions for the kind of link. Deleting a row's
 * link reloads the rows, and a change to the reusable link reloads the record.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useCallback, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useUrlOfCandidate } from "#features/candidates/public.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { useUrlOfPerson } from "#features/users/public.ts";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { PagedRows, Paging } from "#kit/list/ListPage.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { holderOf, reusableLinkOf, type AssignedLink, type Links } from "./linkTypes.ts";
import { linkTable } from "./linkTable.tsx";
import { ReusableLinkBox } from "./ReusableLinkBox.tsx";
import { nameOfHolder, useAssignedLinks, type LinkedRecord } from "./useAssignedLinks.ts";

/** Returns a function that returns the URL of a holder's page, or undefined if the user may not open it. */
function useUrlOfHolder() {
  const urlOfEmployee = useUrlOfPerson();
  const urlOfCandidate = useUrlOfCandidate();
  // The employee's URL is tried first, and the candidate's only if there is none. Memoizing keeps
  // the function the same until one of the two lookups changes.
  return useCallback(
    ({ user, candidate }: AssignedLink) => urlOfEmployee(user) ?? urlOfCandidate(candidate),
    [urlOfEmployee, urlOfCandidate],
  );
}

/** Lists the people who were assigned a survey or test and have not answered yet, with their links and the reusable one. */
export function AssignedLinksPage({ of, record }: { of: Links; record: LinkedRecord }) {
  const { item } = record;
  const { namespace, url } = of;
  const { id = "" } = useParams();
  const texts = `${namespace}:pages.assign`;
  const { t } = useTranslation(namespace);
  const { timezone } = useTimezone();
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const { links, isPaged } = useAssignedLinks(of, id, record);
  const { status, load } = links;
  // Undefined while the record has no item, in which case the box above the list is left out.
  const reusable = item && reusableLinkOf(item);
  const urlOf = useUrlOfHolder();

  // Memoized so that the table's definition is not rebuilt on each render; it changes with the
  // language, the kind of link or the `load` function.
  const { columns, card } = useMemo(() => {
    const table = linkTable<AssignedLink>({
      // A link may have no holder, and the avatar then gets no file and relies on the text.
      icon: (link) => <InitialsAvatar text={nameOfHolder(link)} fileId={holderOf(link)?.avatar} />,
      nameOf: nameOfHolder,
      // Every row has the same kind of link here, so the row itself is not consulted.
      linkTypeOf: () => of,
      copyText: t(`${namespace}:components.actionMenu.title.copyLink`),
      // The permission depends on the holder: a link with a candidate needs the one for
      // candidates, any other the one for users.
      deletionPermissionsOf: ({ candidate }) => [of.permissions[candidate ? "candidates" : "users"]],
      onDeleted: load,
    });
    // The table's titles are short keys, completed here with this page's texts: "name" would
    // become `columnTitle.name` under `pages.assign`. Columns without a title keep it empty, as
    // translating it would give a meaningless key.
    const titledColumns = table.columns.map((column) => ({ ...column, title: column.title && t(`${texts}.columnTitle.${column.title}`) }));
    return { card: table.card, columns: titledColumns };
  }, [t, of, load, namespace, texts]);

  // Search and paging appear only if `isPaged` is true. The `state` passed to the rows carries
  // this page's path and the item's name, so that the opened page can offer a way back.
  return (
    <ListFrame
      title={t(`${texts}.title`)}
      subtitle={<GoBackButton text={t(`${texts}.returnToTitle`, { name: item?.name ?? "" })} />}
      count={links.total}
      records={links}
      searchPlaceholder={isPaged ? t(`${texts}.search`) : undefined}
      isTransparent={isPhone}
      maxWidth="2lg"
      tools={() => <ActionsMenu items={listTools({ list: { load, status }, reload: t(`${texts}.tooltip.reloadList`) })} color="white" />}
      above={reusable && <ReusableLinkBox of={of} link={reusable} status={record.status} onChanged={record.load} />}
      bottom={isPaged && <Paging records={links} />}
    >
      <PagedRows
        records={links}
        {...{ columns, card, timezone }}
        url={urlOf}
        state={{ returnTo: `${url}/${id}/assign`, returnToTitle: item?.name ?? "" }}
      />
    </ListFrame>
  );
}
