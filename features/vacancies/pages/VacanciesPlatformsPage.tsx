/*
 * Lists the platforms of one vacancy with the creation date and the link of each publication. The
 * data is part of the vacancy, so the page uses the item hook of the store and has no request of
 * its own. Wide screens get a table and phones get cards, both fed by the same list, status and
 * load function.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { SiteLink } from "#kit/feedback/SiteLink.tsx";
import { CardList, type CardListEntry } from "#kit/list/CardList.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { CommonTable } from "#kit/list/CommonTable.tsx";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { vacancies, type VacancyEntry } from "../store.ts";

/**
 * One entry of the vacancy's platformsVacancies, unrelated to the type of the same name that the
 * notices use.
 */
type Publication = NonNullable<VacancyEntry["platformsVacancies"]>[number];
const texts = "vacancies:pages.platforms";

/** Lists all job platforms on which the vacancy is published. */
export function VacanciesPlatformsPage() {
  const { t } = useTranslation("vacancies");
  const { timezone } = useTimezone();
  const { item, status, load } = vacancies.hooks.useItem();
  // True below the sm breakpoint. It switches the frame to transparent as well as the table to
  // cards, so the two must change together.
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  // Until the vacancy is there, the list is empty and the count is 0; status is what tells loading
  // from a vacancy without platforms.
  const list = item?.platformsVacancies ?? [];
  // The titles are translated inside the memo, so t must remain a dependency, or they would keep
  // the old language after a switch.
  const columns = useMemo((): CommonTableColumn<Publication>[] => {
    const title = (name: string) => t(`${texts}.columnTitle.${name}`);
    return [
      {
        title: title("name"),
        type: "text",
        width: "1fr",
        noTypography: true,
        content: ({ platform }) => <OverflowText className="font-semibold text-ink">{platform?.name}</OverflowText>,
      },
      { title: title("created"), type: "date", width: { md: "1fr" }, content: ({ createdAt }) => createdAt },
      { type: "action", width: "40px", content: ({ link }) => <SiteLink url={link} /> },
    ];
  }, [t]);
  // The card formats the date itself and needs the time zone for it, whereas the date column
  // returns the raw value and the table receives the time zone.
  const card = ({ platform, link, createdAt }: Publication): CardListEntry => ({
    name: platform?.name,
    statusElement: (
      <span className="mr-3">
        <SiteLink url={link} />
      </span>
    ),
    content: <RelativeTimeText value={createdAt} timezone={timezone} />,
  });
  // Reloading from the menu or from the list calls the same load, which refers to the vacancy and
  // not to the platforms alone.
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
        <CardList list={list} status={status} configurator={card} onReload={load} />
      ) : (
        <CommonTable list={list} status={status} columns={columns} timezone={timezone} onReload={load} />
      )}
    </ListFrame>
  );
}
