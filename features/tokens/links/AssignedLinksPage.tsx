import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useCallback, useEffect, useMemo, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useUrlOfCandidate } from "#features/candidates/public.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { useUrlOfPerson } from "#features/users/public.ts";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { PagedRows, Paging } from "#kit/list/ListPage.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import type { AssignedLink, Links } from "./linkTypes.ts";
import { linkTable } from "./linkTable.tsx";
import { ReusableLinkBox } from "./ReusableLinkBox.tsx";

type AssignedLinksPageProps = {
  of: Links;
  /** The survey or test that the links open. */
  record: {
    item: {
      name: string;
      /** Reusable link, which anybody can open. */
      reusable?: Pick<AssignedLink, "id" | "token" | "link"> | null;
    } | null;
    status: RequestStatus;
    load: () => unknown;
  };
};

const holderOf = ({ user, candidate }: AssignedLink) => user ?? candidate;
const nameOf = (link: AssignedLink) => holderOf(link)?.name ?? "";

/** Returns a function that returns the URL of a holder's page, or undefined if the user may not open it. */
function useUrlOfHolder() {
  const urlOfEmployee = useUrlOfPerson();
  const urlOfCandidate = useUrlOfCandidate();
  return useCallback(
    ({ user, candidate }: AssignedLink) => urlOfEmployee(user) ?? urlOfCandidate(candidate),
    [urlOfEmployee, urlOfCandidate],
  );
}

/** Minimum time between reloads in milliseconds, since many people may answer at once. */
const reloadDelay = 1000;

/** Lists the people who were assigned a survey or test and have not answered yet, with their links and the reusable one. */
export function AssignedLinksPage({ of, record }: AssignedLinksPageProps) {
  const { item } = record;
  const { namespace, url, event } = of;
  const { id = "" } = useParams();
  const texts = `${namespace}:pages.assign`;
  const { t } = useTranslation(namespace);
  const { timezone } = useTimezone();
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const assigned = of.useAssigned({ list: id, autoload: true });
  const { status, load } = assigned;
  const urlOf = useUrlOfHolder();

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // cancels a scheduled reload when the user leaves the page or opens that of another survey or test
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      timer.current = undefined;
    },
    [load],
  );
  function scheduleReload() {
    timer.current ??= setTimeout(() => {
      timer.current = undefined;
      void load();
    }, reloadDelay);
  }
  useServerEvents({ [event]: (data) => eventRecordId(data) === id && scheduleReload() });

  const { columns, card } = useMemo(() => {
    const table = linkTable<AssignedLink>({
      icon: (link) => <InitialsAvatar text={nameOf(link)} fileId={holderOf(link)?.avatar} />,
      nameOf,
      linkTypeOf: () => of,
      copyText: t(`${namespace}:components.actionMenu.title.copyLink`),
      deletionPermissionsOf: ({ candidate }) => [of.permissions[candidate ? "candidates" : "users"]],
      onDeleted: load,
    });
    const titledColumns = table.columns.map((column) => ({ ...column, title: column.title && t(`${texts}.columnTitle.${column.title}`) }));
    return { card: table.card, columns: titledColumns };
  }, [t, of, load, namespace, texts]);

  return (
    <ListFrame
      title={t(`${texts}.title`)}
      subtitle={<GoBackButton text={t(`${texts}.returnToTitle`, { name: item?.name ?? "" })} />}
      count={assigned.total}
      records={assigned}
      searchPlaceholder={t(`${texts}.search`)}
      isTransparent={isPhone}
      maxWidth="2lg"
      tools={() => <ActionsMenu items={listTools({ list: { load, status }, reload: t(`${texts}.tooltip.reloadList`) })} color="white" />}
      above={item?.reusable && <ReusableLinkBox of={of} link={item.reusable} status={record.status} onChanged={record.load} />}
      bottom={<Paging records={assigned} />}
    >
      <PagedRows
        records={assigned}
        {...{ columns, card, timezone }}
        url={urlOf}
        state={{ returnTo: `${url}/${id}/assign`, returnToTitle: item?.name ?? "" }}
      />
    </ListFrame>
  );
}
