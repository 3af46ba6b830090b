import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { CardList } from "#kit/list/CardList.tsx";
import { CommonTable } from "#kit/list/CommonTable.tsx";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import type { HeldLink, Links } from "./kinds.ts";
import { linkTable, useSortedLinks } from "./linkTable.tsx";
import { ReusableLinkBox } from "./ReusableLinkBox.tsx";
import { useLinksOf } from "./useLinksOf.ts";

type AssignedLinksPageProps = {
  of: Links;
  /** What the links open. */
  record: { id: Id | null | undefined; item: { name: string; tokens?: HeldLink[] | null } | null; load: () => unknown };
};

const none: HeldLink[] = [];
const holderOf = ({ user, candidate }: HeldLink) => user ?? candidate;
const nameOf = (link: HeldLink) => holderOf(link)?.name ?? "";
/** A link whose holder is not known leads nowhere. */
const urlOf = ({ user, candidate }: HeldLink) => (user ? `/users/${user.id}` : candidate ? `/candidates/${candidate.id}` : undefined);

/** Who was asked to answer and has not yet, with the link of each, and the one for everybody. */
export function AssignedLinksPage({ of, record }: AssignedLinksPageProps) {
  const { id, item, load } = record;
  const { words, address, type, reusableType } = of;
  const texts = `${words}:pages.assign`;
  const { t } = useTranslation(words);
  const { timezone } = useTimezone();
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const { status: linksStatus, reload: reloadLinks } = useLinksOf(of, id);
  const status = item?.tokens || linksStatus === "error" ? linksStatus : "loading";
  const tokens = item?.tokens ?? none;
  const personal = useMemo(() => tokens.filter((link) => link.type === type), [tokens, type]);
  const reusable = tokens.find((link) => link.type === reusableType);
  const { list, sorting } = useSortedLinks(personal, nameOf);

  const { columns, card, reload } = useMemo(() => {
    /** The record itself knows of the link for everybody. */
    function reload() {
      load();
      reloadLinks();
    }
    const table = linkTable<HeldLink>({
      icon: (link) => <InitialsAvatar text={nameOf(link)} fileId={holderOf(link)?.avatar} />,
      nameOf,
      kindOf: () => of,
      copyText: t(`${words}:components.actionMenu.title.copyLink`),
      deletionKeysOf: ({ candidate }) => [of.rights[candidate ? "candidates" : "users"]],
      onDeleted: reload,
    });
    const columns = table.columns.map((column) => ({ ...column, title: column.title && t(`${texts}.columnTitle.${column.title}`) }));
    return { card: table.card, columns, reload };
  }, [t, of, reloadLinks, load, words, texts]);

  const shared = {
    list,
    status,
    url: urlOf,
    state: { returnTo: `${address}/${id}/assign`, returnToTitle: item?.name ?? "" },
    onReload: reload,
  };
  return (
    <ListFrame
      title={t(`${texts}.title`)}
      subtitle={<GoBackButton to={`${address}/${id ?? ""}`} text={t(`${texts}.returnToTitle`, { name: item?.name ?? "" })} />}
      count={list.length}
      records={{ status }}
      isBare={isPhone}
      maxWidth="2lg"
      tools={() => (
        <ActionsMenu items={listTools({ list: { load: reload, status }, reload: t(`${texts}.tooltip.reloadList`) })} color="white" />
      )}
      above={reusable && <ReusableLinkBox of={of} link={reusable} status={status} onChanged={reload} />}
    >
      {isPhone ? (
        <CardList {...shared} configurator={card} />
      ) : (
        <CommonTable {...shared} {...sorting} columns={columns} timezone={timezone} />
      )}
    </ListFrame>
  );
}
