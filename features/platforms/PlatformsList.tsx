/*
 * Builds the list page of the platforms from the shared dictionary page, adding the site link and
 * the usage counts to it.
 */
import type { Platform } from "#common/records/platform.ts";
import { RowCount } from "#kit/dictionary/RowCount.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { SiteLink } from "#kit/feedback/SiteLink.tsx";
import { platforms } from "./store.ts";

const site = ({ url }: Platform) => <SiteLink url={url} />;

/**
 * A count that is undefined is shown as 0, for example "3 / 0". The order must match the tooltip:
 * candidates, then vacancies.
 */
const counts = ({ candidatesCount = 0, vacanciesCount = 0 }: Platform) => (
  <RowCount tooltipKey="platforms:pages.list.tooltip.candidatesVacancies">
    {candidatesCount} / {vacanciesCount}
  </RowCount>
);

export const PlatformsList = () => <DictionaryListPage of={platforms} beforeNote={site} afterNote={counts} />;
